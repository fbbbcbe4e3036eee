/*
 * Turns text into a tree of XmlElement and back. Reading runs a stream reader over the text inside
 * a root of its own and keeps a stack of the open elements, so that each new element lands in its
 * parent. parseDocument builds on parse and takes the first top-level element out of that root.
 * Values set by hand pass through a filter for characters that XML forbids, while values that were
 * read are stored as the reader gives them. Writing walks the tree recursively.
 */
#include "foundation/XmlElement.h"

#include <QRegularExpression>
#include <QXmlStreamReader>
#include <QXmlStreamWriter>

namespace
{

// Counts the wrapping root too, so a text may nest its own elements 255 deep. The limit also
// bounds the recursion of write() and of the destructor for a tree that was read.
constexpr int DeepestLevel = 256;

// Keeps tab, line feed, carriage return, everything from 0x20 to 0xFFFD but lone surrogates, and
// whole surrogate pairs. So "a", 0x01, "b" becomes "ab".
QString allowed(const QString &text)
{
    QString result;
    result.reserve(text.size());
    for (qsizetype i = 0; i < text.size(); ++i) {
        const QChar character = text.at(i);
        const char16_t code = character.unicode();
        // A pair is taken as a whole, and ++i steps over its second half. A high surrogate at the
        // very end or without its partner falls through to the next test and is dropped.
        if (character.isHighSurrogate() && i + 1 < text.size() && text.at(i + 1).isLowSurrogate()) {
            result += character;
            result += text.at(++i);
        } else if (code == u'\t' || code == u'\n' || code == u'\r'
            || (code >= 0x20 && !character.isSurrogate() && code < 0xFFFE)) {
            result += character;
        }
    }
    return result;
}

void write(QXmlStreamWriter &writer, const XmlElement &element)
{
    writer.writeStartElement(element.name());
    for (const auto &[name, value] : element.attributes())
        writer.writeAttribute(name, value);
    // The text goes before all children, wherever its pieces stood when it was read: the content
    // "a<b/>c" is written as "ac" followed by the element b.
    if (!element.text().isEmpty())
        writer.writeCharacters(element.text());
    for (const XmlElement &child : element.children())
        write(writer, child);
    writer.writeEndElement();
}

} // namespace

std::optional<XmlElement> XmlElement::parse(const QString &text, QString *whyNot)
{
    // A declaration may stand only at the very start of a document, and here "<root>" comes before
    // the text. It has to go, together with a byte order mark or blanks in front of it.
    static const QRegularExpression declaration(QStringLiteral("^\\x{FEFF}?\\s*<\\?xml[^>]*\\?>"));
    const QString content = QString(text).remove(declaration);
    QXmlStreamReader reader(QStringLiteral("<root>") + content + QStringLiteral("</root>"));
    // With namespaces on, a prefix that the text never declares would be an error. This way "a:b"
    // is just a name.
    reader.setNamespaceProcessing(false);

    XmlElement top;
    // The innermost open element is last. The pointers hold because children live in a std::list,
    // which doesn't move them when others are appended. The lowest entry, top, only receives the
    // wrapping root.
    QList<XmlElement *> open{&top};
    while (!reader.atEnd()) {
        switch (reader.readNext()) {
        case QXmlStreamReader::StartElement: {
            if (open.size() > DeepestLevel) {
                // Raising an error makes atEnd() true, so the loop ends and the text is refused
                // below.
                reader.raiseError(QStringLiteral("elements are nested too deeply"));
                break;
            }
            XmlElement element(reader.qualifiedName().toString());
            for (const QXmlStreamAttribute &attribute : reader.attributes())
                element.m_attributes.append({attribute.qualifiedName().toString(), attribute.value().toString()});
            // The attributes must be in place by now, since the element is moved into its parent.
            // The stack gets the address of the stored element, not of the local one.
            open.append(&open.last()->append(std::move(element)));
            break;
        }
        case QXmlStreamReader::EndElement:
            open.removeLast();
            break;
        case QXmlStreamReader::Characters:
            // One element's text can come in several pieces, for example around a child, so it is
            // added up. Blanks between elements are kept as well.
            open.last()->m_text += reader.text();
            break;
        default:
            break;
        }
    }
    if (reader.hasError() || top.m_children.size() != 1) {
        if (whyNot)
            *whyNot = reader.errorString();
        return std::nullopt;
    }
    // A member of a local isn't moved by itself on return; without std::move the whole tree would
    // be copied.
    return std::move(top.m_children.front());
}

// Further top-level elements are dropped: "<a/><b/>" gives a. An empty text parses well but leaves
// the root without children, which counts as a failure here.
std::optional<XmlElement> XmlElement::parseDocument(const QString &text, QString *whyNot)
{
    auto root = parse(text, whyNot);
    if (root && !root->m_children.empty())
        return std::move(root->m_children.front());
    // When parse() itself failed, its reason is already in whyNot and must stay.
    if (root && whyNot)
        *whyNot = QStringLiteral("the text has no element");
    return std::nullopt;
}

bool XmlElement::hasAttribute(const QString &name) const
{
    return std::any_of(
        m_attributes.begin(), m_attributes.end(), [&name](const auto &attribute) { return attribute.first == name; });
}

// The standard stands only for a missing attribute. One that is there but empty gives an empty
// string.
QString XmlElement::attribute(const QString &name, const QString &standard) const
{
    for (const auto &attribute : m_attributes) {
        if (attribute.first == name)
            return attribute.second;
    }
    return standard;
}

void XmlElement::setAttribute(const QString &name, const QString &value)
{
    // A known name gets its new value in place and so keeps its position; a new one goes to the
    // end.
    for (auto &attribute : m_attributes) {
        if (attribute.first == name) {
            attribute.second = allowed(value);
            return;
        }
    }
    m_attributes.append({name, allowed(value)});
}

void XmlElement::setText(const QString &text)
{
    m_text = allowed(text);
}

// Looks at direct children only. The pointers lead into this element's own list and end with it.
QList<const XmlElement *> XmlElement::children(const QString &name) const
{
    QList<const XmlElement *> found;
    for (const XmlElement &child : m_children) {
        if (child.m_name == name)
            found.append(&child);
    }
    return found;
}

const XmlElement *XmlElement::child(const QString &name) const
{
    for (const XmlElement &child : m_children) {
        if (child.m_name == name)
            return &child;
    }
    return nullptr;
}

XmlElement *XmlElement::child(const QString &name)
{
    // std::as_const picks the const overload; without it the method would call itself for ever.
    // Casting the const away is allowed because this object isn't const here.
    return const_cast<XmlElement *>(std::as_const(*this).child(name));
}

QString XmlElement::childText(const QString &name) const
{
    const XmlElement *found = child(name);
    return found ? found->text() : QString();
}

QString XmlElement::toString() const
{
    QString text;
    QXmlStreamWriter writer(&text);
    write(writer, *this);
    return text;
}
