/*
 * Writes the template of a player in a shared room. It takes the walking puppet and adds the
 * components for the network and the player, a box for touches, and a second, ghostly body for
 * those who only watch. The components point to objects by name, so names in the texts and names
 * of the children have to agree.
 */
#include <fmt/format.h>

#include "Content/Art/Figures/Figures.h"
#include "Content/Art/Tools/Inks.h"

namespace Nimb::Content {

namespace {

// What a player sees of himself who only watches: it floats, and has nothing but eyes.
void BuildWatcher(Model& model) {
    // The cone widens upwards from 0.15 to 0.8 and ends at 2.1, inside the ball, so that head and
    // tail look like one piece.
    model.Ball({0, 2.4f, 0}, {0.9f, 1, 0.9f}, Inks::White, 2, 0).Cone({0, 0.9f, 0}, 0.15f, 0.8f, 1.2f, 10, Inks::White);
    // On the +Z side, where the other figures have their faces too.
    for (const float side : {-0.32f, 0.32f}) model.Ball({side, 2.5f, 0.8f}, {0.13f, 0.2f, 0.13f}, Inks::Dark, 1, 0);
}

// As the room has them, in its order.
constexpr std::string_view networkParts =
    R"("NetworkObject":{"TemplateId":"MultiPlayPipo"},"MultiPlayPipoController":{},"MultiPlayMypoSyncBehaviour":{},
"NetworkTransform":{},"NetworkAnimator":{},"MultiPlayServerProfiler":{},)";

// Others are as solid as he is, but neither obey the player nor touch anything for him.
constexpr std::string_view playerParts =
    R"("PlayerAvatar":{"_localPlayerOnlyComponents":[".:PipoCharacterController",".:PipoControlCameraController",
".:PipoCharacterStuckChecker",".:PipoCharacterBoundaryChecker",".:MultiPlayPipoActionBehaviour",
".:MultiPlayPipoFireProjectileBehaviour",".:PlayerTouches","Ears:SoundListener","Touch:BoxCollider","Touch:KinematicBody"],
"_disableObserverLocalPlayerStateComponents":[".:MultiPlayPipoActionBehaviour",".:MultiPlayPipoFireProjectileBehaviour",
".:MultiPlayPipoCollisionBehaviour","Touch:BoxCollider"],
"_disableObserverStateComponents":[".:CharacterMotor",".:MultiPlayPipoCollisionBehaviour"],
"_disablePropOtherPlayerStateComponents":[".:CharacterMotor"]},
"PlayerLooks":{"_pipoBaseSkeleton":".","_controlCameraController":".","_rootModel":"Puppet","_observerModel":"Watcher"},
"PlayerDisguise":{},"PlayerHitEffect":{"enabled":false,"_pipoBaseSkeleton":"."},
"PlayerScale":{"enabled":false,"_animationDuration":0.5,"_scaleUpCurve":[[0,0,0,3],[0.7,1.1,0,0],[1,1,0,0]],
"_scaleDownCurve":[[0,0,0,0],[1,1,0,0]]},
"TeamSettings":{},"PipoCharacterBoundaryChecker":{},"MultiPlayPipoActionBehaviour":{},
"MultiPlayPipoFireProjectileBehaviour":{},"PlayerTouches":{"_mypoColliderBehaviour":"Touch"},
"MultiPlayPipoCollisionBehaviour":{"_characterController":".","_mypoColliderBehaviour":"Touch"},)";

}

void WritePlayerFigure(ArtFolder& art, Palette& palette, const std::string& bundle) {
    Model watcher(palette);
    BuildWatcher(watcher);
    // Stored under the name that the child "Watcher" asks for below.
    art.AddMesh({"PlayerWatcher", bundle}, watcher);
    // "Touch" and "Watcher" are the names that playerParts refers to. The watcher starts hidden.
    // The text ends with a comma because more children follow it.
    const std::string children = fmt::format(
        R"("Touch":{{"position":[0,1.9,0],"components":{{"BoxCollider":{{"Size":[2,4.1,2],"IsTrigger":true}},"KinematicBody":{{}},
"MultiPlayMypoColliderBehaviour":{{}}}}}},"Watcher":{{"active":false,"components":{{{}}}}},)",
        DescribeMesh("PlayerWatcher", "NimbPaletteShared"));
    // The line that switches it off goes in at position 1, right behind the opening brace. That
    // needs a text which starts with the brace and has another field after it, since the inserted
    // piece ends with a comma.
    std::string figure = DescribeWalkingPuppet(fmt::format("{}{}", networkParts, playerParts), children);
    // It wakes once it knows whose it is.
    figure.insert(1, R"("active":false,)");
    art.AddTemplate({"MultiPlayPipo", bundle}, figure);
}

}
