/*
 * Plays the film of a completed attraction while the rest of the game is held back. StartAsync
 * takes a set of holds on interruptions, back key, interface, pins, streaming and transitions, all
 * bound to its own scope, and then runs PlayAsync. That waits for the village, has the stage
 * present the film, and finally leads the light back to the world's time.
 */
#include "Features/BuildingDetail/Film/AttractionBuildCompleteFlow.h"

#include <cmath>

#include "Base/Types/Constants.h"
#include "Base/Types/Hold.h"
#include "Base/Types/KeySets.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Features/BuildingDetail/Film/AttractionBuildCompleteLongTake.h"
#include "Features/BuildingDetail/Film/AttractionStage.h"
#include "Framework/System/BackKey/BackKeyIgnoreFlag.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Events/ActiveFlags.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Quests/QuestRecordSet.h"
#include "World/DayNight/Time/DayNightTime.h"
#include "World/Streaming/GlobalStreamerState.h"

namespace Nimb::Game {

Task<> AttractionBuildCompleteFlow::StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial,
                                               GreenEssence gain, bool checkQuestComplete) {
    // Without the check the film plays whatever the state of the quest.
    if (checkQuestComplete && !HasCompletedQuest()) co_return;
    // Stands for this one run in the holds below. Declared first, it is destroyed last, after the
    // holds that were given it.
    const Object run;
    const Subscription uninterrupted = _screen.Interruptions.BeginFlowScope(run);
    const Subscription withoutBackKey = Hold(_screen.BackKey, run);
    const GlobalUIActiveStackCollectionAllInactiveScope withoutInterface(_screen.GlobalUI, run);
    // But for those of the crowd.
    const Subscription withoutPins =
        _screen.Pins ? Hold(*_screen.Pins, run, PinRootType::SimpleInteraction) : Subscription();
    const Subscription inPlace = KeepPlace();
    // Awaited here and not returned, since the holds live in this coroutine and have to last until
    // the film is over.
    co_await TryPlayAsync(PlayAsync(std::move(segmentRecord), useBuildTutorial, gain));
}

bool AttractionBuildCompleteFlow::HasCompletedQuest() const {
    return _quests.Records.IsCompleted(_quests.Groups.ToQuestKey(_quests.Tutorials.AttractionCompleteLongTake));
}

// The returned subscription undoes both settings in reverse order. Whoever drops it early gives
// the camera's place free again.
Subscription AttractionBuildCompleteFlow::KeepPlace() const {
    _screen.Transitions.SetDisable(*this);
    _screen.Streamers.SetExplicitOnly();
    return Subscription([self = Handle(this)] {
        // The flow may be gone before the subscription ends, so it is reached through a handle.
        if (!self) return;
        self->_screen.Streamers.SetNormal();
        self->_screen.Transitions.UnsetDisable(*self);
    });
}

Task<> AttractionBuildCompleteFlow::PlayAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool useBuildTutorial,
                                              GreenEssence gain) const {
    using enum AttractionBuildCompleteLongTakeType;
    if (!co_await WaitForVillageAsync()) co_return;
    const float light =
        co_await _stage.PresentAsync(std::move(segmentRecord), useBuildTutorial ? Blueprint : New, gain);
    // Not awaited: the holds of StartAsync are released while the light is still changing.
    BlendDayNightTimeAsync(light);
}

// Looks up to 50 times, 0.1 seconds apart, so it gives up after about 5 seconds. The last look
// after the loop decides, and a village that is already there costs no wait.
Task<bool> AttractionBuildCompleteFlow::WaitForVillageAsync() const {
    constexpr int mostTries = 50;
    const auto isThere = [this] { return _currentGameMode.CurrentGameModeKey() == GameModeKeys::MyVillage; };
    for (int i = 0; i < mostTries && !isThere(); ++i) co_await Delay(0.1);
    co_return isThere();
}

Task<> AttractionBuildCompleteFlow::BlendDayNightTimeAsync(float progress) const {
    constexpr float duration = 3;
    const auto worldProgress = [this] { return _dayNightTimes.GetFirst().Progress(); };
    // By the shorter way around the day.
    if (std::fmod(worldProgress() + duration / Const::DayTimeInSec, 1.0f) > 0.5f) progress += 1;
    FixedDayNightTime time;
    // Declared after time and so destroyed before it, which takes time out of the collection while
    // it still exists, even if the coroutine ends early.
    const Subscription pushed([&, times = Handle(&_dayNightTimes)] {
        if (times) times->Remove(time);
    });
    _dayNightTimes.Push(time);
    for (float part = 0; part < 1; part += Time::Delta() / duration) {
        // The world's progress is read anew in each frame, so the blend ends where its clock has
        // got to. With a film light of 0.1 raised to 1.1 and the world at 0.8, it is 0.95 half
        // way. fmod brings values from 1 upwards back into the day.
        time.SetProgress(std::fmod(progress + (worldProgress() - progress) * part, 1.0f));
        co_await NextFrame();
    }
}

}
