#pragma once

#include "Framework/System/UILayerManager.h"
#include "Game/Previews/Transitions/UITransitionBehaviour.h"

namespace Nimb::Game {

// Covers a change of screens with a transition from the asset catalog. The work is done in any case: without a cover if
// the transition cannot be had, which is logged.
class UITransitionPlayer : public Object {
public:
    UITransitionPlayer(Container& container, const Framework::UILayerManager& uiLayerManager)
        : _container(container), _uiLayerManager(uiLayerManager) {}

    // Over the whole interface. The task ends when the screen is free again; nobody has to wait for it.
    Task<> PlayAsync(std::string address, CoveredWork work);
    Task<> PlayAsync(std::string address, RectTransform& parent, CoveredWork work);

private:
    Task<UITransitionBehaviour*> LoadAsync(std::string address, RectTransform& parent) const;

    Container& _container;
    const Framework::UILayerManager _uiLayerManager;
};

}
