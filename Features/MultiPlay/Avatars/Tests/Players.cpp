#include "Engine/Physics/Collider.h"
#include "Features/MultiPlay/Avatars/Hits/MultiPlayPipoCollisionBehaviour.h"
#include "Features/MultiPlay/Avatars/Tests/FiguresTest.h"
#include "Features/MultiPlay/Room/Messages/PlayerMessages.h"
#include "Features/MultiPlay/Room/Messages/RuleMessages.h"

namespace Nimb::Game {

namespace {

TEST_F(FiguresTest, TemplatesHaveTheBehavioursOfTheRoomInItsOrder) {
    const auto list = [](const SceneObject& object) {
        std::string names;
        for (const NetworkBehaviour* behaviour : object.GetComponent<NetworkObject>()->Behaviours())
            names += behaviour->Class().Name + " ";
        return object.GetComponent<NetworkObject>()->TemplateId + ": " + names;
    };
    EXPECT_EQ(list(*templates.Pipo), list(*bare.Pipo));
    EXPECT_EQ(list(*templates.RoomObject), list(*bare.RoomObject));
}

}

}
