/*
 * Runs whole frames and checks where a position constraint puts its object: at its rest position
 * without sources, at the weighted mean with two, and at the remaining one when the other is
 * destroyed.
 */
#include "Engine/Animation/PositionConstraint.h"

#include <gtest/gtest.h>

#include "Engine/Frame/FrameLoop.h"
#include "Engine/Objects/SceneObject.h"

namespace Nimb::Engine {

TEST(PositionConstraint, StaysBetweenItsSourcesWhereverTheyMove) {
    // Moves later in the frame than anything else.
    struct Runner : Component {
        void OnLateUpdate() override { GetTransform().SetLocalPosition({8, 0, 0}); }
    };
    Transform& parent = SceneObject::Create("parent").GetTransform();
    // Off the origin, so the world positions below come out right only if the parent's offset is
    // taken out.
    parent.SetLocalPosition({0, 5, 0});
    auto& constraint = SceneObject::Create<PositionConstraint>("pointer", &parent);
    constraint.TranslationAtRest = {1, 1, 1};
    FrameLoop::Run(0);
    EXPECT_EQ(Vector3(1, 1, 1), constraint.GetTransform().LocalPosition());

    Transform& end = SceneObject::Create("end").GetTransform();
    constraint.SetSource(0, SceneObject::Create<Runner>("runner").GetTransform(), 1);
    constraint.SetSource(1, end, 0);
    FrameLoop::Run(0);
    EXPECT_EQ(Vector3(8, 0, 0), constraint.GetTransform().Position());
    // The runner at x = 8 weighs 1 and the end at 0 weighs 3: (1 * 8 + 3 * 0) / 4 = 2.
    constraint.Weights.y = 3;
    FrameLoop::Run(0);
    EXPECT_EQ(Vector3(2, 0, 0), constraint.GetTransform().Position());
    DestroyImmediate(&end.Owner());
    FrameLoop::Run(0);
    EXPECT_EQ(Vector3(8, 0, 0), constraint.GetTransform().Position());
    EXPECT_THROW(constraint.SetSource(4, parent, 1), ArgumentOutOfRangeException);
    FrameLoop::Shutdown();
}

}
