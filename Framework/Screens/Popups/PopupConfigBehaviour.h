#pragma once

#include <optional>

#include "Engine/Objects/SceneObject.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

enum class PopupBackgroundCoverMode { None = 0, Transparent = 1, Translucent = 2, Gradient = 3, Custom = 100 };

// What lies behind a popup and keeps fingers from the rest.
struct PopupBackgroundConfig {
    PopupBackgroundConfig(PopupBackgroundCoverMode coverMode, Handle<SceneObject> customCover = {})
        : CoverMode(coverMode), CustomCover(std::move(customCover)) {}

    PopupBackgroundCoverMode CoverMode;
    // Only for the mode of the same name.
    Handle<SceneObject> CustomCover;
};

// How a popup is opened.
struct PopupOptions {
    PopupBackgroundConfig Background = PopupBackgroundCoverMode::Translucent;
    // A tap beside the popup acts as the back key.
    bool InvokeBackKeyOnBGClick = true;
    bool CloseOnBackKey = true;
    bool PlaySound = true;
    // The player's character stands still meanwhile.
    bool LockCharacterControl = true;
};

// What the opener wants otherwise than the popup itself.
struct PopupOverrides {
    std::optional<PopupBackgroundCoverMode> CoverMode = {};
    std::optional<bool> InvokeBackKeyOnBGClick = {};
    std::optional<bool> CloseOnBackKey = {};
    std::optional<bool> PlaySound = {};
    std::optional<bool> LockCharacterControl = {};
};

// On the root object of a template: how this popup wants to be opened, whatever its opener says.
class PopupConfigBehaviour : public Component {
public:
    PopupBackgroundCoverMode BackgroundCoverMode = PopupBackgroundCoverMode::Translucent;
    Handle<SceneObject> CustomBackgroundCover;
    bool InvokeBackKeyOnBGClick = true;
    bool CloseOnBackKey = true;
    bool UseDefaultPopupSound = true;
    bool LockCharacterControl = true;
    // Comes back when the panel below is shown again.
    bool RestoreIfPanelReactivated = false;

    bool UseCustomBackgroundCover() const { return BackgroundCoverMode == PopupBackgroundCoverMode::Custom; }
    PopupBackgroundConfig BackgroundConfig() const { return {BackgroundCoverMode, CustomBackgroundCover}; }
    PopupOptions Options() const;
    static void Describe(ComponentRecord<PopupConfigBehaviour>& record);
};

}
