/*
 * Keeps one table from the name of a button to its action, and looks a click up in it.
 * RegisterHudButton objects fill the table, and UIHudButton reads it with the name from its
 * fields.
 */
#include "Game/Hud/TabBar/HudButtons.h"

#include <fmt/format.h>

#include <map>

#include "Engine/Core/Errors.h"
#include "Engine/DefaultScreens/IconCatalog.h"
#include "Game/Hud/Opening.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<UIHudButton> registeredUIHudButton;
const RegisterSign playSign("Glyph_Play", 0xF297);

struct ButtonAction {
    RegisterHudButton::Action Run;
    std::string File;
};

// The map is made on the first call, so a RegisterHudButton at namespace scope can use it
// whichever source file is initialised first.
std::map<std::string, ButtonAction>& ButtonActions() {
    static std::map<std::string, ButtonAction> actions;
    return actions;
}

}

RegisterHudButton::RegisterHudButton(std::string button, Action action, const std::source_location& place) {
    const auto [first, isNew] =
        ButtonActions().try_emplace(std::move(button), ButtonAction{std::move(action), place.file_name()});
    // The first entry stays as it was, which is why its file can still be named here. Thrown from
    // a namespace-scope object, the exception ends the program at startup.
    if (!isNew) {
        throw ArgumentException(fmt::format("Both {} and {} say what the button {} does.", first->second.File,
                                            place.file_name(), first->first));
    }
}

void UIHudButton::HandleOnClick() {
    if (!_container) return;
    const auto action = ButtonActions().find(_name);
    // The look-up is made at each click, and a name without an entry gives the alert.
    action == ButtonActions().end() ? AlertNotYetImplemented(*_container) : action->second.Run(*_container);
}

void UIHudButton::Describe(ComponentRecord<UIHudButton>& record) {
    using Self = UIHudButton;
    record.Fields<&Self::_name>();
    record.Operations<&Self::HandleOnClick>();
    record.Injects<&Self::_container>();
}

}
