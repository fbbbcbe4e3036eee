#pragma once

#include <QString>

namespace translation
{

/// How near a typed text comes to the known translation, by its words and by its length. Quotation marks and dots that
/// keyboards lack are as good as those they have.
class TypedTranslation
{
public:
    static constexpr int GaugeWidth = 294;

    TypedTranslation() = default;
    TypedTranslation(const QString &translation, const QString &typed);

    /// In percent.
    int match() const { return m_match; }
    int length() const { return m_length; }
    /// How much of their gauges is filled.
    int matchWidth() const { return GaugeWidth * m_match / 100; }
    int lengthWidth() const { return m_lengthWidth; }

    struct Grade {
        QString picture;
        int points;
    };
    /// Of a text that has passed.
    Grade grade() const;

private:
    int m_match = 0;
    int m_length = 0;
    int m_lengthWidth = 0;
};

} // namespace translation
