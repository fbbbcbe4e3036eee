#include "foundation/Storage.h"
#include "records/TestStudy.h"

namespace
{

/// What a study that starts with this history keeps at its next save.
QString savedAgain(const QString &history)
{
    const TestStudy study("MVC MVCCU/VCCU\nMDC MDTCP/DTCP");
    study.record().learningHistoryXML = history;
    return study->getUserLearingHistoryInfoForSave().learningHistoryXML;
}

} // namespace

/// The first letter says what is stored: a learning history, the options of a homework, or the template of a menu.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t *data, size_t size)
{
    applicationStorageSetting.set("/dev/null"); // no log file
    const QString input = QString::fromUtf8(reinterpret_cast<const char *>(data), static_cast<qsizetype>(size));
    const QString text = input.mid(1);
    if (input.startsWith('H')) {
        const QString saved = savedAgain(savedAgain(text)); // the first time may add what it lacks
        if (savedAgain(saved) != saved)
            __builtin_trap(); // a start alone has changed the history
    } else if (input.startsWith('O')) {
        const TestStudy study("MVC MVCCU/VCCU\nMDC MDTCP/DTCP");
        study.record().optionHomework = text;
        study.menu();
    } else {
        MenuStepInfo::makeMenuStepInfoByTemplate(text, LearningManager());
    }
    return 0;
}
