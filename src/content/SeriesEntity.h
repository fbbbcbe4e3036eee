#pragma once

#include <QString>

/// The series of the book. At the start only its code is known.
struct SeriesEntity {
    QString seriesRawid;
    QString seriesName;
    QString seriesCode;
    QString companyCode;
    QString studyCode;
    double unitCount = 0;
    QString levelCode1;
    QString levelCode2;
};
