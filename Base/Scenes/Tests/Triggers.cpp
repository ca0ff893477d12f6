/*
 * Checks components that call their actions when something happens to their object, after a delay
 * or when particles have died, and the behaviours that serve as such actions. Watch builds a
 * trigger whose action raises the shared count, and Take reads that count and sets it back to
 * zero. Each check therefore sees only what fired since the last Take.
 */
#include "Base/Scenes/Triggers.h"

#include "Base/Scenes/Actions.h"
#include "Base/Scenes/Tests/SceneTest.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Rendering/ParticleSystem.h"

namespace Nimb::Base {

class Triggers : public SceneTest {
protected:
    template <class T>
    T& Watch(const std::string& fields = "{}") {
        T& trigger = SceneObject::Create<T>("trigger", &backstage.GetTransform());
        JsonReader::Read(fields, [&](JsonReader& reader) { trigger.Class().Fields.Read(reader, &trigger); });
        // The action must be added before the trigger leaves the inactive backstage. Leaving
        // activates it, and a trigger that fires on enable would otherwise call nobody.
        trigger.AddAction([this] { ++count; });
        trigger.GetTransform().SetParent(nullptr);
        return trigger;
    }
    int Take() { return std::exchange(count, 0); }

    int count = 0;
};

TEST_F(Triggers, FireWhenTheirObjectChanges) {
    Watch<StartTriggerBehaviour>();
    EXPECT_EQ(0, Take());
    Frames(2);
    // Two frames have passed, but a start happens only once.
    EXPECT_EQ(1, Take());

    SceneObject& disabled = Watch<OnDisableTriggerBehaviour>().Owner();
    disabled.SetActive(false);
    EXPECT_EQ(1, Take());

    SceneObject& parent = Watch<OnTransformChildrenChangedTriggerBehaviour>().Owner();
    SceneObject& child = Watch<OnTransformParentChangedTriggerBehaviour>().Owner();
    // Drops what fired while the two triggers were being set up. The move below then counts once
    // for the parent and once for the child.
    Take();
    child.GetTransform().SetParent(&parent.GetTransform());
    EXPECT_EQ(2, Take());
}

TEST_F(Triggers, MayIgnoreTheFirstEnable) {
    SceneObject& all = Watch<OnEnableTriggerBehaviour>().Owner();
    EXPECT_EQ(1, Take());
    all.SetActive(false);
    all.SetActive(true);
    EXPECT_EQ(1, Take());
    SceneObject& later = Watch<OnEnableTriggerBehaviour>(R"({"_isIgnoreFirstEnable": true})").Owner();
    EXPECT_EQ(0, Take());
    later.SetActive(false);
    later.SetActive(true);
    EXPECT_EQ(1, Take());
}

TEST_F(Triggers, StaySilentWhenTheProgramEnds) {
    DestroyImmediate(&Watch<OnDestroyTriggerBehaviour>().Owner());
    EXPECT_EQ(1, Take());
    Watch<OnDestroyTriggerBehaviour>();
    // The second trigger is still alive when the program ends, and its destruction must not count.
    FrameLoop::Shutdown();
    EXPECT_EQ(0, Take());
}

TEST_F(Triggers, WaitTheWholeDelay) {
    auto& trigger = Watch<DelayAfterEnableTriggerBehaviour>(R"({"Delay": 0.25})");
    Frames(2);
    // An interrupted wait is lost, so the delay begins again with the next enable.
    trigger.SetEnabled(false);
    Frames(3);
    trigger.SetEnabled(true);
    Frames(2);
    EXPECT_EQ(0, Take());
    Frames(2);
    EXPECT_EQ(1, Take());
}

TEST_F(Triggers, CountDeadParticlesForTheLatestDetection) {
    auto& particles = SceneObject::Create<ParticleSystem>("particles");
    // With no emission of its own and no looping, the system holds only what Emit puts in.
    particles.EmissionRate = 0;
    particles.IsLooping = false;
    particles.StartLifetime = {0.5f, 0.5f};
    objects["particles"] = &particles;
    auto& trigger = Make<DeadParticleTrigger>(R"({"_particleSystem": "particles", "_count": 2})");
    trigger.AddAction([this] { ++count; });
    Frame();
    particles.Emit(3);
    trigger.StartDetect();
    // The second start replaces the first, so the trigger fires once and not twice. Three
    // particles die together where two are enough, and that still makes a single call.
    trigger.StartDetect();
    Frames(3);
    EXPECT_EQ(0, Take());
    Frames(4);
    EXPECT_EQ(1, Take());
    particles.Emit(3);
    trigger.StartDetect();
    // A cancelled detection stays silent even after its particles have died.
    trigger.TryCancelDetect();
    Frames(8);
    EXPECT_EQ(0, Take());
}

TEST_F(Triggers, RunTheActionsOfTheirTemplate) {
    Handle<SceneObject> target = Add("target");
    Add("doomed");
    auto& disable = Make<DisableActionBehaviour>(R"({"_sceneObject": "target"})");
    auto& destroy = Make<DestroyActionBehaviour>("{}");
    const Handle<SceneObject> own = destroy.Owner();
    // Registered under a name so that the JSON calls below can have the components as their
    // targets.
    objects["disable"] = &disable;
    objects["destroy"] = &destroy;
    auto& fan = Make<TriggerActionBehaviour>(
        R"({"_actions": {"calls": [{"target": "disable", "operation": "Execute"},
                                   {"target": "destroy", "operation": "Execute"}]}})");
    // Without any actions there is nothing to call, and nothing is logged either.
    Make<TriggerActionBehaviour>("{}").Execute();
    fan.Execute();
    EXPECT_FALSE(target->IsActiveSelf());
    Frame();
    // With no object named in its fields, the destroying action removes its own, which is gone
    // only after the frame.
    EXPECT_FALSE(own);
    EXPECT_EQ("", TakeLog());
}

}
