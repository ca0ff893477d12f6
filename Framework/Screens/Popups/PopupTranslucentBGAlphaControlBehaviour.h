#pragma once

#include <vector>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Lightens the backgrounds of lower popups, so that all together are never darker than one. One popup often follows
// another, so the screen stays dark for a moment after the last one.
class PopupTranslucentBGAlphaControlBehaviour : public Component {
public:
    void Init(const PopupAssetCatalog& catalog);
    void Track(SceneObject& background);

    void OnLateUpdate() override;
    void OnDestroy() override { Destroy(_shade.Get()); }

private:
    struct Background {
        Handle<UIImage> Image;
        Handle<CanvasGroup> Group;
    };

    // Gives how dark they are together.
    float LightenBackgrounds();

    float _maxAlpha = 1;
    // The oldest first.
    std::vector<Background> _popups;
    // Behind all popups.
    Handle<UIImage> _shade;
    float _darkness = 0, _secondsToBright = 0;
};

}
