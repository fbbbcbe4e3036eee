/*
 * Derives file names and the video address from the contents of a step, and picks the entity class
 * for a step code. The entity comes back empty; its owner fills in the lines, XML and picture
 * folder before calling xmlParse().
 */
#include "content/StudyStepEntity.h"

#include "content/StudyStepCodeEnum.h"
#include "content/XmlStudyInfo.h"
#include "globals/AppGlobalInfos.h"

namespace
{

QString nameOfFirst(const QStringList &paths)
{
    // "a/b/c.mp3" gives "c.mp3", and an empty list gives an empty name because value(0) does not
    // fail.
    return paths.value(0).section(u'/', -1);
}

} // namespace

QString DefaultStudyInfo::mp3FileName() const
{
    return nameOfFirst(contentsEntity->mp3URL);
}

QString DefaultStudyInfo::imgFileName() const
{
    return nameOfFirst(contentsEntity->imgURL);
}

QString DefaultStudyInfo::streamURL() const
{
    return contentsEntity->streamURL;
}

QString DefaultStudyInfo::getFullStreamURL() const
{
    QString path = streamURL();
    // "x/clip.wmv" is asked for as "x/clip.flv"; other endings stay. The server address is put in
    // front without a slash between them.
    if (const auto ending = path.indexOf(".wmv"); ending >= 0)
        path.replace(ending, 4, ".flv");
    return AppGlobalInfos::getInstance().streamSeverInfo().getServerURL() + path;
}

std::shared_ptr<StudyStepEntity> StudyStepFactory::createStudyStep(const QString &code)
{
    using enum StudyStepCodeEnum;
    // An unknown code becomes DefaultStudyStep and, like the codes without a case, ends in the
    // default branch, so the result is never null.
    switch (Convert<StudyStepCodeEnum>(code).value_or(DefaultStudyStep)) {
    case NSQ:
        return std::make_shared<NeatSpeakingQuiz>();
    case NWQ:
        return std::make_shared<NeatWritingQuiz>();
    case QNA:
        return std::make_shared<QuestionStudyInfo>();
    case PE:
        return std::make_shared<PatternExerciseStudyInfo>();
    case STSP:
    case SDWR:
        return std::make_shared<ParseXmlDataForDefault>();
    case CRLN:
    case BLWR:
        return std::make_shared<BlankSpeakingStudyInfo>();
    case NCP:
        return std::make_shared<SentenceCompletionStudyInfo>();
    case VLP:
    case VMM:
    case VocaCheckUp:
    case VocaMeanNSpelling:
    case VocaSpeak:
    case VocaView:
        return std::make_shared<WordStudyInfo>();
    default:
        return std::make_shared<DefaultStudyInfo>();
    }
}
