#pragma once

#include <functional>
#include <source_location>
#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// Says what a button of the head-up display does. It is called as its object, without "Button":
//     const RegisterHudButton build("Build", [](Container& container) { container.Resolve<Catalog>().OpenAsync(); });
struct RegisterHudButton {
    using Action = std::function<void(Container&)>;
    // Throws an ArgumentException that names both places when there are two for one button.
    RegisterHudButton(std::string button, Action action,
                      const std::source_location& place = std::source_location::current());
};

// Until a feature says what it does, the button tells that this is still being made.
class UIHudButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIHudButton>& record);

private:
    std::string _name;
    Optional<Container> _container;
};

}
