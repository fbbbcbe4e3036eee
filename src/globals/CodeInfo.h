#pragma once

#include "foundation/LinkedHashMap.h"

/// One code with its names; the Korean one stands for a missing English one.
struct CodeEntity {
    CodeEntity() = default;
    CodeEntity(QString code, QString name, const QString &ename = {})
        : code(std::move(code))
        , name(std::move(name))
        , ename(ename.isEmpty() ? this->name : ename)
    {
    }

    QString code;
    QString name;
    QString ename;
};

/// The codes of one category, in their order.
class CodeInfo
{
public:
    explicit CodeInfo(QString category = {}, LinkedHashMap<QString, CodeEntity> codes = {})
        : m_category(std::move(category))
        , m_codes(std::move(codes))
    {
    }

    const QString &category() const { return m_category; }
    const LinkedHashMap<QString, CodeEntity> &codes() const { return m_codes; }

    /// Korean at the elementary level, else English. An unknown code is its own name.
    QString getName(const QString &code, bool english = false) const;

    /// A code that is there already keeps its names.
    void add(const QString &code, const QString &name, const QString &ename = {});
    /// The code moves to the end.
    void modify(const QString &code, const QString &name, const QString &ename = {});
    void remove(const QString &code) { m_codes.remove(code); }

private:
    QString m_category;
    LinkedHashMap<QString, CodeEntity> m_codes;
};
