#pragma once

#include <vector>

#include "Engine/Interface/CanvasGroup.h"
#include "Engine/Interface/UIImage.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// Lightens the backgrounds of lower popups, so that all together are never darker than one.
class PopupTranslucentBGAlphaControlBehaviour : public Component {
public:
    void Init(const PopupAssetCatalog& catalog);
    void Track(SceneObject& background);

    void OnLateUpdate() override;

private:
    struct Background {
        Handle<UIImage> Image;
        Handle<CanvasGroup> Group;
    };

    float _maxAlpha = 1;
    // The oldest first.
    std::vector<Background> _popups;
};

}
