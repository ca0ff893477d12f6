/*
 * Plays the village editor through the running game: it enters the village, takes a building into
 * the hand, moves or confirms it, and reads the outcome from the records or from the scene. The
 * helpers keep no state of their own; they look up the current services, mode and scene objects at
 * each call, so what they return depends on the mode the game is in. A test gets a held building
 * with TakeUp, acts on Hand(), and leaves with Press or LeaveWithoutSaving. Changes of mode take
 * many frames, so the helpers first step until a condition holds and then rest for a while.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Engine/Objects/ObjectContext.h"
#include "Features/VillageEdit/Editing/Held/HeldSegment.h"
#include "Features/VillageEdit/Editing/SegmentProxy.h"
#include "Features/VillageEdit/Editing/VillageEditModeEventBus.h"
#include "Framework/System/Gates/LoadingFlag.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/GameModeManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Model/Records/Players/AccountRecords.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/HastyPlayer.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Buildings/SegmentSceneObjectGetter.h"

namespace Nimb::Server {

// The player's village in the whole game, and how he changes it.
class VillageEditTest : public WholeGameTest {
protected:
    void SetUp() override { Enter(); }

    // A failed ASSERT returns from this function only, and the caller goes on.
    static void Enter() {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Services().Resolve<Nimb::Game::InterruptionManager>().AnyReserved(); }));
        // Later lookups use what FindDrawn returns without asking for null, so each building in
        // the records must have its scene object first.
        ASSERT_TRUE(StepUntil([] {
            return std::ranges::all_of(Buildings(), [](const auto& segment) { return FindDrawn(segment->Guid); });
        }));
    }
    void ChangeMe(const std::function<void(Saves::Player& player)>& change) const {
        // The player's own Mid picks the save to change. Entering again afterwards brings the game
        // back to the state the tests start from.
        ChangePlayer(Services().Resolve<Model::UserRecord>().Mid.ToString(), change);
        Enter();
    }

    static const Nimb::Game::GameModeManager& Modes() { return Services().Resolve<Nimb::Game::GameModeManager>(); }
    static bool WaitFor(const Base::GameModeKey& mode) {
        // The key alone is not enough: Screen() dereferences the activity of the mode, so that
        // must be there too.
        const bool isThere = StepUntil([&] { return Modes().CurrentGameModeKey() == mode && Modes().HasActivity(); });
        Rest();
        return isThere;
    }
    static void Rest(int frames = 40) {
        // With the default, 40 frames of 0.02 add up to 0.8.
        for (int i = 0; i < frames; ++i) FrameLoop::Run(0.02f);
    }
    static SceneObject& Screen() { return *Modes().CurrentGameModeEnvironment()->GetActivity(); }
    // The container of the current mode's screen. What belongs to the editor, such as its history,
    // is resolved here and not from Services().
    static Container& Edit() { return Screen().GetComponent<ObjectContext>()->GetContainer(); }
    static Nimb::Game::HeldSegment& Hand() {
        // Neither lookup is checked, so the object named Held must exist when this is called.
        return *Scenes::FindObject("Held")->GetComponent<Nimb::Game::HeldSegment>();
    }

    static void Press(const char* button) {
        ASSERT_TRUE(StepUntil([=] { return Fingers::Find(button); })) << button;
        WaitForSign();
        // It may have come up this moment, and take no taps yet.
        Rest();
        Fingers::Tap(button);
        Rest();
    }
    // While the game loads something or asks the server, a sign lies over all buttons.
    static void WaitForSign() {
        // The result is dropped: if the sign stays too long, the caller goes on and its own checks
        // have to notice.
        StepUntil([] { return !Services().Resolve<Framework::ILoadingFlag>().IsActive(); });
    }
    // The player opens a new attraction, and takes what he gets for it.
    static void CelebrateOpening() {
        for (const char* button : {"Cut the ribbon!", "Skip", "Done"}) Press(button);
    }
    // Answers the question whether to save.
    static void LeaveWithoutSaving() {
        // The question must come up for this to pass, so there have to be unsaved changes.
        SyntheticInput::Strike(Key::Escape);
        ASSERT_TRUE(StepUntil([] { return Fingers::Find("Save your changes?"); }));
        Rest();
        Press("Leave without saving");
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    }

    static const Model::VillageRecord& Village() { return Services().Resolve<Model::VillageRecord>(); }
    static const Model::SegmentRecordSet& Buildings() { return Village().SegmentRecordSet; }
    // Null when there is none.
    static SceneObject* FindDrawn(Base::SegmentGuid guid) {
        return Services().Resolve<Nimb::Game::SegmentSceneObjectGetter>().TryGet(guid);
    }
    static Base::SegmentGuid FindAttraction() {
        // The first running attraction in the order of the records; there must be one. Repeated
        // calls find the same building as long as that order and its state stay.
        return (*std::ranges::find_if(Buildings().Attractions(), &Model::SegmentRecord::IsRunning))->Guid;
    }
    static std::shared_ptr<Model::SegmentRecord> Newest() {
        std::shared_ptr<Model::SegmentRecord> newest;
        // Keeps the last one the set yields, or null when the set is empty.
        for (const auto& segment : Buildings()) newest = segment;
        return newest;
    }
    // A new building, where the game proposes it.
    static void PutDown() {
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::PlaceNewBuilding));
        Hand().HandleConfirm();
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::MyVillage));
    }
    // As the records have it.
    static Base::SegmentPlacement InCell(const Nimb::Game::HeldSegment& held) {
        // The corner of the village is brought into scene coordinates before it is subtracted.
        // With a building's corner at 105 and the village's at 100, the result is 5 along that
        // axis, which can be compared with a placement from the records.
        const FChunk2 cellMin = Services().Resolve<Base::ICoordTranslator>().ToFloating(Village().ChunkMin());
        const Nimb::Game::ScenePlacement place = held.Placement();
        return {Base::CChunk2(place.CalculateMin(held.Segment()->NaturalSize()) - cellMin), place.Rotation};
    }
    // With that building in the hand.
    static void TakeUp(Base::SegmentGuid guid) {
        Services().Resolve<Nimb::Game::IVillageEditModeStarter>().StartAsync(guid);
        ASSERT_TRUE(WaitFor(Base::GameModeKeys::VillageEdit));
        // The mode can be there with an empty hand, so the building is asked for separately.
        ASSERT_TRUE(Hand().Segment());
        WaitForSign();
    }
};

}
