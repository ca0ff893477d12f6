/*
 * Puts blocks with triggers on the table, moves the character on and off them and checks which
 * calls the triggers make. A witness on the same object as the trigger is called by the names of
 * its operations and strings up what it hears, so one comparison covers the number and the order
 * of the calls.
 */
#include "Engine/Assets/TemplateReader.h"
#include "Features/PipoControl/Mode/PhysicsUpdater.h"
#include "Features/PipoControl/Tests/WalkingCharacter.h"
#include "Features/PipoControl/Triggers/BlockEvent.h"

namespace Nimb::Game {

namespace {

// Writes down what a trigger tells.
struct Witness : Component {
    // Reads "in " only for the local player with his character at hand, so a touch that lacks
    // either fails the comparison.
    void OnEnter(BlockTouch* touch) { Heard += touch->IsLocalPlayer && touch->Pipo ? "in " : "somebody else "; }
    void OnExit() { Heard += "out "; }
    static void Describe(ComponentRecord<Witness>& record) {
        using Self = Witness;
        record.Operations<&Self::OnEnter, &Self::OnExit>();
    }

    std::string Heard;
};
const RegisterComponent<Witness> registeredWitness;

class TriggersOfBlocks : public WalkingCharacter {
protected:
    // What comes as more is pasted behind the calls, within the trigger's own fields, and so has
    // to begin with a comma.
    static Witness& Put(Vector3 position, const std::string& collider, const std::string& trigger,
                        const std::string& more = "") {
        const std::string calls = R"("_onEnterTrigger":{"calls":[{"target":".:Witness","operation":"OnEnter"}]},
"_onExitTrigger":{"calls":[{"target":".:Witness","operation":"OnExit"}]})";
        const SceneObject& original =
            ReadTemplate("Block",
                         R"({"components":{"BoxCollider":{)" + collider + R"(},"Witness":{},")" + trigger + R"(":{)" +
                             calls + more + "}}}",
                         [](auto, const auto&) { return nullptr; });
        SceneObject& block = Templates::Instantiate(original);
        block.GetTransform().SetPosition(position);
        return *block.GetComponent<Witness>();
    }
    void StandAt(Vector3 position) {
        pipo->ForcePosition(position, Quaternion::Identity);
        // Time to fall, come to rest and be noticed, which is 80 / 60 or about 1.3 s.
        Step(80);
    }
};

}

TEST_F(TriggersOfBlocks, HearWhoStandsOnThemUntilHeStandsElsewhere) {
    // The block reaches from 30 to 31 m in height and from 3 to 7 in x. He is dropped on it from
    // 32, and x = 0 later is well beside it.
    const Witness& block = Put({5, 30.5f, 0}, R"("Size":[4,1,4])", "PipoGroundTriggerBehaviour");
    StandAt({5, 32, 0});
    EXPECT_EQ("in ", block.Heard);
    Jump();
    Step(10);
    EXPECT_EQ("in ", block.Heard) << "Whoever jumps has not left yet.";
    StandAt({0, 31, 0});
    EXPECT_EQ("in out ", block.Heard);
}

TEST_F(TriggersOfBlocks, SendOutWhoeverStaysTooLongAndOnlyOnce) {
    SceneObject::Create<PhysicsUpdater>("Physics");
    const Witness& area = Put({5, 31, 0}, R"("Size":[2,2,2],"IsTrigger":true)", "PipoAreaTriggerBehaviour",
                              R"(,"_useForceExitAfterDelay":true,"_forceExitAfterDelayTime":2)");
    // The 80 frames in here stay below the 2 s that are allowed. With the next 60 it is 140 / 60,
    // or about 2.3 s.
    StandAt({5, 30.1f, 0});
    EXPECT_EQ("in ", area.Heard);
    Step(60);
    EXPECT_EQ("in out ", area.Heard) << "Though he is still there.";
    // Now he really leaves, but was already reported as gone, so nothing may be added.
    StandAt({0, 30.1f, 0});
    EXPECT_EQ("in out ", area.Heard);
}

}
