#pragma once

#include "content/StudyScript.h"
#include "content/StudyStepEntity.h"

class StepXml;

/// A step whose questions, blanks and pictures stand in an XML text of its own. Each kind of step reads it in its way.
class XmlStudyInfo : public StudyStepEntity
{
public:
    int totalQuestionCount() const override;
    /// What is not whole is left out as a whole; its pictures join those of the contents.
    bool xmlParse() override;
    const QList<StudyScript> &studyScriptArr() const { return m_scripts; }

protected:
    virtual QList<StudyScript> read(StepXml &xml) = 0;

private:
    QList<StudyScript> m_scripts;
};

/// "NCP"
class SentenceCompletionStudyInfo : public XmlStudyInfo
{
public:
    /// Of a question, by its place.
    QString getKorea(int index) const { return question(index).kxText->textKR(); }
    QString getEnglish(int index) const { return question(index).kxText->textEN(); }
    QStringList getExample(int index) const { return question(index).WordExampleArr; }
    /// Where its blanks start, with their lengths; 0 when none has one.
    LinkedHashMap<int, double> getBlankInfo(int index) const;

protected:
    QList<StudyScript> read(StepXml &xml) override;

private:
    StudyQuizEntity question(int index) const;
};

/// "NWQ"
class NeatWritingQuiz : public XmlStudyInfo
{
public:
    double limitTime() const { return m_limitTime; }
    double wordMaximum() const { return m_wordMaximum; }
    double wordMinimun() const { return m_wordMinimun; }

protected:
    QList<StudyScript> read(StepXml &xml) override;

private:
    double m_limitTime = 0, m_wordMaximum = 0, m_wordMinimun = 0;
};

/// "QNA"
class QuestionStudyInfo : public XmlStudyInfo
{
protected:
    QList<StudyScript> read(StepXml &xml) override;
};

/// "PE"
class PatternExerciseStudyInfo : public XmlStudyInfo
{
protected:
    QList<StudyScript> read(StepXml &xml) override;
};

/// "STSP", "SDWR"
class ParseXmlDataForDefault : public XmlStudyInfo
{
protected:
    QList<StudyScript> read(StepXml &xml) override;
};

/// "NSQ"
class NeatSpeakingQuiz : public XmlStudyInfo
{
public:
    double readyTime() const { return m_readyTime; }
    double responseTime() const { return m_responseTime; }

protected:
    QList<StudyScript> read(StepXml &xml) override;

private:
    double m_readyTime = 0, m_responseTime = 0;
};

/// "CRLN", "BLWR"
class BlankSpeakingStudyInfo : public XmlStudyInfo
{
protected:
    QList<StudyScript> read(StepXml &xml) override;
};
