#pragma once

#include <map>
#include <memory>

#include "Engine/Objects/RectTransform.h"
#include "Framework/System/Fwd.h"

namespace Nimb::Framework {

enum class UILayerType {
    Marker,
    Tooltip,
    TopCurrencyList,
    ContentsGuide,
    GuideDialogue,
    QuestCompleteNoti,
    ItemToast,
    Effect,
    Notice,
    Prompt,
    UITransition,
    LoadingIndicator,
    SystemPopup,
    Panel,
    Popup,
    FullScreenBlackForeground,
    FullScreenBlackBackground,
    FullScreenWorldScreenShot,
};

// The canvases that the interface is stacked on. Copies share them.
class UILayerManager {
public:
    explicit UILayerManager(RectTransform& root);

    // Made on first use. Throws an ArgumentOutOfRangeException for what is no layer.
    RectTransform& operator[](UILayerType layerType) const;
    // Takes a rectangle of the scene for the layer, with the sorting that it has.
    void SetLayer(UILayerType layerType, RectTransform& root) const;
    // Higher ones are in front.
    static int GetSortingOrder(UILayerType layerType);

private:
    using Layers = std::map<UILayerType, Handle<RectTransform>>;

    RectTransform& Create(UILayerType layerType) const;

    Handle<RectTransform> _root;
    std::shared_ptr<Layers> _layers = std::make_shared<Layers>();
};

}
