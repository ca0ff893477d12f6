#pragma once

#include <string>

#include "Base/Scenes/SceneObjectGroup.h"
#include "Engine/Injection/Argument.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Game/Hud/Fwd.h"

namespace Nimb::Game {

// The buttons along the lower edge, in a group for each kind of place.
class UIGlobalTabBar : public Component {
public:
    Handle<SceneObjectGroup> MyVillageGroup, SomeoneVillageGroup, CityRatingVillageGroup, EmptyCellGroup,
        UnknownWaitingGroup;
    Handle<SceneObject> ExploreButton, HomeButton, SocialButton, CameraResetButton, PipoControlButton, BuildButton,
        DeliveryCenterButton, BlockStoreButton, VillageEditButton;

    static void Describe(ComponentRecord<UIGlobalTabBar>& record);
};

// Shows the player's own home, wherever he is.
class UIHomeButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIHomeButton>& record);

private:
    // Not the service itself, which may want to hide this button.
    Optional<Container> _container;
};

// Shows the island from high above.
class UIExploreButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIExploreButton>& record);

private:
    Optional<Container> _container;
};

// Opens a screen, or says that it is still being made.
class UIScreenButton : public Component {
public:
    void HandleOnClick();
    static void Describe(ComponentRecord<UIScreenButton>& record);

private:
    std::string _address;
    Optional<PanelOpener> _panelOpener;
    Optional<PopupOpener> _popupOpener;
    Optional<Alert> _alert;
};

}
