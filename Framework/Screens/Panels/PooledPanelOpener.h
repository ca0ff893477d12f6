#pragma once

#include "Framework/Screens/Panels/PanelOpener.h"
#include "Framework/Screens/Panels/PanelStackUtils.h"

namespace Nimb::Framework {

// Opens panels that are kept for the next time, one pool for each type. Their templates have a PanelPoolReturnExit.
class PooledPanelOpener : public Object {
public:
    PooledPanelOpener(PanelOpener& panelOpener, SceneObjectPoolManager& pools, Container& container)
        : _panelOpener(panelOpener), _pools(pools), _container(container) {}

    template <std::derived_from<Component> T>
    Task<T*> PushAsync(std::string address) {
        if (!_pools.HasRegistered(typeid(T))) {
            const SceneObject* original = co_await _panelOpener.LoadAsync(std::move(address));
            // Two may have waited for it.
            if (!_pools.HasRegistered(typeid(T))) {
                PanelStackUtils::CreatePanelPool(_pools, _container, *original->GetComponent<T>());
            }
        }
        const auto pool = SceneObjectPoolUtils::Wrap<T>(_pools[typeid(T)]);
        co_return &PanelStackUtils::PushPanelFromPool(_panelOpener.PanelStack(), pool);
    }

private:
    PanelOpener& _panelOpener;
    SceneObjectPoolManager& _pools;
    Container& _container;
};

}
