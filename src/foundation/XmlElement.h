#pragma once

#include <QList>
#include <QString>

#include <list>
#include <optional>
#include <utility>

/// One element of a small XML tree in which attributes keep their order. Stored texts have several top-level elements,
/// so reading puts a root of its own around them.
class XmlElement
{
public:
    explicit XmlElement(QString name = {})
        : m_name(std::move(name))
    {
    }

    /// The root, whose children are the text's top-level elements; none, and why, when the text is no XML.
    static std::optional<XmlElement> parse(const QString &text, QString *whyNot = nullptr);
    /// The first top-level element of a text that should have only one.
    static std::optional<XmlElement> parseDocument(const QString &text, QString *whyNot = nullptr);

    const QString &name() const { return m_name; }

    bool hasAttribute(const QString &name) const;
    QString attribute(const QString &name, const QString &standard = {}) const;
    void setAttribute(const QString &name, const QString &value);
    const QList<std::pair<QString, QString>> &attributes() const { return m_attributes; }

    /// The element's own text, without that of its children.
    const QString &text() const { return m_text; }
    /// Characters that XML forbids are dropped.
    void setText(const QString &text);

    /// References to children stay valid while others come.
    XmlElement &append(XmlElement child) { return m_children.emplace_back(std::move(child)); }
    std::list<XmlElement> &children() { return m_children; }
    const std::list<XmlElement> &children() const { return m_children; }
    QList<const XmlElement *> children(const QString &name) const;
    /// The first child with this name, or nullptr.
    const XmlElement *child(const QString &name) const;
    XmlElement *child(const QString &name);
    /// The text of the first child with this name; empty without one.
    QString childText(const QString &name) const;

    /// The element as text, without a declaration.
    QString toString() const;

private:
    QString m_name;
    QList<std::pair<QString, QString>> m_attributes;
    QString m_text;
    std::list<XmlElement> m_children;
};
