#pragma once

#include <string>

#include "Engine/Injection/Argument.h"
#include "Engine/Interface/LayoutElement.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// A place in the head-up display for the screen of a feature, which stands in it by its own anchors. While there is
// none, or while it is hidden, its neighbours take the room.
class UIHudSlot : public LayoutElement {
public:
    bool IsIgnored() const override;
    // Null when no feature brings it. Whoever wants something of the screen gets it before its time.
    SceneObject* Screen();

    // Not before the whole display is there, since services of the screen may want to change it.
    void OnStart() override { Screen(); }
    static void Describe(ComponentRecord<UIHudSlot>& record);

private:
    std::string _address;
    Optional<Container> _container;
    Handle<SceneObject> _screen;
};

}
