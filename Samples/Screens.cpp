/*
 * Registers scenes that install the interface and then open one or two screens by address.
 */
#include "Engine/Objects/Scene.h"
#include "Samples/Interface.h"

// Screens that nobody has drawn: each is made from what its components describe.
namespace Nimb::Samples {

using namespace Engine;

namespace {

auto Show(std::vector<std::string> addresses) {
    // The lambda owns the list, because it runs after Show has returned. The addresses open in
    // order, so a popup comes after its panel.
    return [addresses = std::move(addresses)](Scene&) {
        InstallInterface();
        for (const std::string& address : addresses) OpenScreen(address);
    };
}

const RegisterScene screens("screens", Show({"UIResidentsPanel"}));
const RegisterScene screensPopup("screens-popup", Show({"UIResidentsPanel", "UIMovingPopup"}));
const RegisterScene settings("screens-settings", Show({"UIResidentsPanel", "UIOptionsPopup"}));
const RegisterScene dialogue("dialogue", Show({"UIDialoguePanel"}));
const RegisterScene timeMachine("screens-time-machine", Show({"UIResidentsPanel", "UITimeMachinePopup"}));

}

}
