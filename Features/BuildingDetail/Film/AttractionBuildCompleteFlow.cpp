#include "Features/BuildingDetail/Film/AttractionBuildCompleteFlow.h"

#include "Base/Types/KeySets.h"
#include "Data/Tables/Quests/QuestGroupTable.h"
#include "Data/Tables/Settings/GeneralSettings.h"
#include "Engine/Tasks/Await.h"
#include "Engine/Tasks/FrameTime.h"
#include "Engine/Tasks/IfAlive.h"
#include "Features/BuildingDetail/Film/UIAttractionBuildCompleteFilm.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Hud/ActiveStacks.h"
#include "Game/Interruptions/InterruptionLock.h"
#include "Model/Events/GameModes.h"
#include "Model/Records/Quests/QuestRecordSet.h"

namespace Nimb::Game {

Task<> AttractionBuildCompleteFlow::StartAsync(std::shared_ptr<SegmentRecord> segmentRecord, bool, GreenEssence gain,
                                               bool checkQuestComplete) {
    if (checkQuestComplete && !HasCompletedQuest()) co_return;
    const Object run;
    const Subscription uninterrupted = _interruptionLock.BeginFlowScope(run);
    const GlobalUIActiveStackCollectionAllInactiveScope withoutInterface(_globalUI, run);
    const Subscription withoutPins = _pins ? Hold(*_pins, run) : Subscription();
    if (!co_await IfAlive(*this, WaitForVillageAsync())) co_return;

    using enum SegmentFocusFlag;
    SegmentFocusLink focus = _focus.FocusSegment(*segmentRecord, Camera | Environment);
    focus.Link();
    const Task<> film = PopupViews::ShowAsync<UIAttractionBuildCompleteFilm>(
        _popups, "UIAttractionBuildCompleteFilm",
        [=](UIAttractionBuildCompleteFilm& view) { view.LoadContents(*segmentRecord, gain); });
    co_await IfAlive(*this, CircleAsync(*CameraHandlerUtils::ToTweener(focus.CameraHandler()), film));
}

bool AttractionBuildCompleteFlow::HasCompletedQuest() const {
    return _quests.Records.IsCompleted(_quests.Groups.ToQuestKey(_quests.Tutorials.AttractionCompleteLongTake));
}

Task<bool> AttractionBuildCompleteFlow::WaitForVillageAsync() const {
    constexpr int mostTries = 50;
    const auto isThere = [this] { return _currentGameMode.CurrentGameModeKey() == GameModeKeys::MyVillage; };
    for (int i = 0; i < mostTries && !isThere(); ++i) co_await IfAlive(*this, Delay(0.1));
    co_return isThere();
}

Task<> AttractionBuildCompleteFlow::CircleAsync(ICameraArmTweener& camera, Task<> film) const {
    co_await IfAlive(*this, Delay(SegmentFocusCameraFactory::DefaultBlendDuration));
    const CameraState start = camera.GetCameraState();
    for (float time = 0; !film.IsCompleted(); time += Time::Delta()) {
        CameraState state = start;
        state.RootSpin += 360 * time / UIAttractionBuildCompleteFilm::Duration;
        camera.ResetCameraState(state);
        co_await IfAlive(*this, NextFrame());
    }
    co_await film;
}

}
