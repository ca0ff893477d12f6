/*
 * Brings a test into the player's village, sends his figure out to walk there, and leads him out
 * again. SetUp enters the village, StartToWalk taps its way into the walk and hands out the
 * controller, and GoHome returns what is left over, for a test to compare with an empty string. In
 * between, Step runs frames, Climb measures how a path rises, and DistanceFromLand tells how far a
 * place lies off the owned chunks. Services come from the active scene's container at the moment
 * of each call.
 */
#pragma once

#include "Base/Geometry/CoordTranslator.h"
#include "Base/Types/KeySets.h"
#include "Data/Structures/VillageFiles.h"
#include "Engine/Physics/CharacterMotor.h"
#include "Features/PipoControl/Character/PipoCharacterController.h"
#include "Features/PipoControl/Controls/CharacterControllerInput.h"
#include "Features/PipoControl/Controls/PipoControlCameraController.h"
#include "Features/PipoControl/Mode/PipoControlMode.h"
#include "Game/Interruptions/InterruptionManager.h"
#include "Game/Modes/Tests/GameAtRest.h"
#include "Game/Openers/IVillageRoamingStartService.h"
#include "Model/Records/Village/SomeoneVillageVisitInfoProvider.h"
#include "Model/Records/Village/VillageRecords.h"
#include "Server/Tests/WholeGameTest.h"
#include "World/Camera/Arm/CameraArm.h"

namespace Nimb::Server {

using namespace Nimb::Game;

// The player walks through the finished village.
class WalkTest : public WholeGameTest {
protected:
    void SetUp() override {
        ASSERT_TRUE(EnterVillage());
        ASSERT_TRUE(StepUntil([] { return !Get<InterruptionManager>().AnyReserved(); }));
    }
    template <class T>
    static T& Get() {
        return Scenes::Active().GetContainer().Resolve<T>();
    }
    static bool IsIn(const GameModeKey& key) {
        auto& modes = Get<GameModeManager>();
        return modes.CurrentGameModeKey() == key && modes.HasActivity();
    }
    // Until he stands on his feet. Null when he does not.
    static PipoCharacterController* StartToWalk(const GameModeKey& mode = GameModeKeys::PipoControlMyVillage) {
        // Notices may lie over the button at first.
        StepUntil([&] {
            // A tap that something else takes does not change the mode, so the button is tapped
            // again on the next try.
            if (Fingers::Find("Walk")) Fingers::Tap("Walk");
            return Get<GameModeManager>().CurrentGameModeKey() == mode;
        });
        const auto find = [&]() -> PipoCharacterController* {
            // The activity is dereferenced below, so the mode's key alone is not enough; IsIn asks
            // for the activity too.
            if (!IsIn(mode)) return nullptr;
            const SceneObject& activity = *Get<GameModeManager>().CurrentGameModeEnvironment()->GetActivity();
            const SceneObject* pipo = activity.GetComponent<PipoControlMode>()->GetPipo();
            return pipo ? pipo->GetComponent<PipoCharacterController>() : nullptr;
        };
        const bool hasLanded = StepUntil([&] { return find() && find()->IsGrounded(); });
        return hasLanded ? find() : nullptr;
    }
    // Empty once the village is as it was.
    static std::string GoHome() {
        GoBack();
        Container& container = Scenes::Active().GetContainer();
        StepUntil([&] { return IsIn(GameModeKeys::MyVillage) && FindLeftovers(container).empty(); });
        return FindLeftovers(container);
    }
    static void Step(int frames) {
        while (frames-- > 0) FrameLoop::Run(0.02f);
    }
    // How far he has risen on his way ahead from that place after each of these metres. Those that he does not reach
    // are missing.
    static std::vector<float> Climb(PipoCharacterController& pipo, Vector3 start, Vector3 way,
                                    std::initializer_list<float> metres) {
        // The ground there may still come.
        StepUntil([&] {
            // He is set back on each try, since he may have fallen while there was no ground.
            pipo.ForcePosition(start, Quaternion::LookRotation(way));
            Step(2);
            return pipo.IsGrounded();
        });
        pipo.GetComponent<PipoControlCameraController>()->CreateCamera();
        std::vector<float> heights;
        SyntheticInput::PressKey(Key::Up);
        // The count of heights is also the index of the next mark. With marks 4 and 8, the first
        // frame that has him 4.1 metres along stores its height, and 8 is up next. The dot product
        // gives metres only if the way has length one. After 300 frames, six seconds, he gives up.
        for (int i = 0; i < 300 && heights.size() < metres.size(); ++i) {
            Step(1);
            const Vector3 walked = pipo.GetTransform().Position() - start;
            if (Dot(walked, way) >= metres.begin()[heights.size()]) heights.push_back(walked.y);
        }
        SyntheticInput::ReleaseKey(Key::Up);
        return heights;
    }
    // How far he is from the village's own land, along either axis as walls stand.
    static float DistanceFromLand(Vector3 position) {
        const auto& village = Get<Model::VillageRecord>();
        const FChunk2 cellMin = Get<ICoordTranslator>().ToFloating(village.CellCoord()).Min();
        float nearest = std::numeric_limits<float>::max();
        const auto& layout = Get<VillageLayoutRepo>()[village.LayoutName()];
        for (const CChunk2& chunk : village.SiteCleanRecordSet.GetOwnedChunks(layout)) {
            const Rect area = FChunkRect(cellMin + chunk.ToScalar(), UChunk2(1, 1)).ToUnit();
            // Negative between the edges. For an area from 10 to 20 on both axes, a place at x 23
            // and z 25 gives 3 and 5, and the larger, 5, counts; inside, the 0 wins. Without owned
            // chunks the result stays the largest float.
            const float x = std::max(area.Min().x - position.x, position.x - area.Max().x);
            const float z = std::max(area.Min().y - position.z, position.z - area.Max().y);
            nearest = std::min(nearest, std::max({x, z, 0.0f}));
        }
        return nearest;
    }
};

}
