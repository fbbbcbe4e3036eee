#pragma once

#include "foundation/AppDirInfoExtend.h"
#include "globals/AppGlobalInfos.h"
#include "media/SoundJournal.h"
#include "popups/NoticePopup.h"
#include "popups/PopupLayer.h"
#include "study/StudyPageGroup.h"
#include "support/MovedClock.h"
#include "support/SoundPlatform.h"
#include "support/TestSounds.h"

#include <gtest/gtest.h>

#include <QDir>

#include <algorithm>

/// What every study page is tested with: a clock that the test moves, sound, and the folders for its files.
struct PageTest : testing::Test {
    PageTest()
    {
        meetSoundPlatform();
        AppDirInfoExtend::instance().initializeDirectory();
    }

    /// Sentences of so many seconds each, one after the other: "It snows.|눈이 와요."
    static KXTextList linesOf(const QStringList &sentences, double seconds = 1)
    {
        KXTextList lines;
        for (const QString &sentence : sentences) {
            const auto line = std::make_shared<KXText>();
            line->setTextEN(sentence.section('|', 0, 0));
            line->setTextKR(sentence.section('|', 1));
            line->setStartTime(seconds * double(lines.size()));
            line->setEndTime(line->startTime() + seconds);
            lines.append(line);
        }
        return lines;
    }
    /// The sound of a text that names "text.mp3". Returns where it lies.
    static QString giveSound(int ms)
    {
        const QString path = AppGlobalInfos::getFullPathOfSentence("text.mp3");
        QDir().mkpath(QFileInfo(path).path());
        QFile::copy(makeSound("text.mp3", ms), path);
        return path;
    }
    /// An effect of a second, by the name of its file.
    static void giveEffect(const QString &name)
    {
        const QString folder = AppDirInfoExtend::instance().dataSounds();
        QDir().mkpath(folder);
        QFile::copy(makeSound("effect.mp3", 1000), folder + '/' + name);
    }
    /// Until a sound of this file begins again. Whether no other sounds by then.
    bool beginsAlone(const QString &name, const SoundJournal &journal)
    {
        const auto count = [&] {
            return std::ranges::count_if(
                journal.sounds(), [&name](const PlayedSound &sound) { return sound.file.endsWith('/' + name); });
        };
        const auto former = count();
        return clock.advanceUntil([&] { return count() > former; }, 10'000)
            && std::ranges::count(journal.sounds(), SoundEnd::None, &PlayedSound::end) == 1;
    }
    /// Counts how often the page ends its step.
    void follow(StudyPageGroup &page)
    {
        page.listen(LearningEvent::STUDY_END, &page, [this](LearningEvent &) { ++ends; });
    }
    /// The learner leaves the page.
    static void end(StudyPageGroup &page) { page.leaveStep(); }
    /// What the open notice says, "above/below". It is closed.
    static QString notice()
    {
        for (Popup *popup : PopupLayer::instance().popups()) {
            if (const auto *notice = qobject_cast<NoticePopup *>(popup)) {
                const QString text = notice->topText + (notice->bottomText.isEmpty() ? "" : "/" + notice->bottomText);
                popup->close();
                return text;
            }
        }
        return {};
    }

    MovedClock clock;
    int ends = 0;
};
