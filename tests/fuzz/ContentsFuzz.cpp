#include "content/CurrentStudy.h"
#include "content/KXContents.h"
#include "foundation/Storage.h"
#include "globals/AppGlobalInfos.h"

namespace
{

struct Study : ILearningManager, CurrentStudy {
    StudyTypeEnum studyType() const override { return type; }
    StudyTypeEnum type = StudyTypeEnum::LC;
};

void check(bool holds)
{
    if (!holds)
        __builtin_trap();
}

/// The texts of a script in lines, or its document and nothing else.
void readScript(const QStringList &texts, bool isDocument)
{
    LinkedHashMap<> row;
    row.put("text_en", isDocument ? QString::fromLatin1(("<SC" + texts.value(0).toUtf8()).toBase64()) : texts.value(0));
    row.put("text_kr", isDocument ? QString() : texts.value(1));
    row.put("text_time", texts.value(2));
    row.put("disp_en", texts.value(3));
    KXScript script;
    script.initData(row);
    for (const char *type : {"O", "S", "ST"}) {
        LinkedHashMap<> quiz;
        quiz.put("quiz_type", type);
        quiz.put("answer", texts.value(4));
        quiz.put("pic_type", "E3");
        script.setQuiz(quiz, script.quizCount());
    }
    script.getScript();
    for (const auto &quiz : script.quizList) {
        check(quiz->exampleList.isEmpty() || quiz->answerIndex < quiz->exampleList.size());
        check(!quiz->isExampleCanPlay || quiz->exampleStart.size() >= quiz->exampleList.size());
    }
}

void readContents(const QStringList &texts, bool hasBody)
{
    const auto contents = std::make_shared<ContentsEntity>();
    contents->studyXML = texts.value(0);
    contents->textKR = texts.value(1);
    contents->textTIME = texts.value(2);
    if (hasBody)
        contents->templeteRawid = contents->contentsBodyRawid = "1";
    contents->contentsBodyXml = texts.value(3);
    KXContents({}, {}, contents).MakeContentsToKXContent();
}

} // namespace

/// The first letter says what is stored, the texts follow, parted by zeros.
extern "C" int LLVMFuzzerTestOneInput(const uint8_t *data, size_t size)
{
    static Study *const study = [] {
        applicationStorageSetting.set("/dev/null"); // no log file
        auto made = std::make_unique<Study>();
        Study *const running = made.get();
        AppGlobalInfos::getInstance().setLearningManager(std::move(made));
        return running;
    }();
    const QString input = QString::fromUtf8(reinterpret_cast<const char *>(data), static_cast<qsizetype>(size));
    const QStringList texts = input.mid(1).split(QChar::Null);
    switch (input.isEmpty() ? ' ' : input.front().toLatin1()) {
    case 'L':
    case 'R':
        study->type = input.front() == u'L' ? StudyTypeEnum::LC : StudyTypeEnum::Reading;
        readScript(texts, false);
        break;
    case 'l':
    case 'r':
        study->type = input.front() == u'l' ? StudyTypeEnum::LC : StudyTypeEnum::Reading;
        readScript(texts, true);
        break;
    case 'B':
        readContents(texts, true);
        break;
    default:
        readContents(texts, false);
    }
    return 0;
}
