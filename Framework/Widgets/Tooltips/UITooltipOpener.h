#pragma once

#include <functional>
#include <optional>
#include <string>
#include <unordered_map>

#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Widgets/Tooltips/UITooltipBase.h"
#include "Framework/Widgets/Tooltips/UITooltipPositionControlBehaviour.h"

namespace Nimb::Framework {

// Opens tooltips by the addresses of their templates, one at a time. They stay for the next time.
class UITooltipOpener : public Object {
public:
    UITooltipOpener(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                    TooltipPositionControllerProvider& tooltipPositionControllerProvider);

    // The initializer fills the tooltip before it is placed. It gets null when the tooltip is of another class.
    template <class T>
    void OpenByPivot(std::string uiTooltipAddress, RectTransform& target, std::function<void(T*)> initializer,
                     AutoHide autoHide = AutoHide::Yes) {
        Internal_OpenAsync({std::move(uiTooltipAddress), target, Typed(std::move(initializer)), autoHide, {}});
    }
    template <class T>
    void OpenByPositionController(std::string uiTooltipAddress, RectTransform& target,
                                  std::function<void(T*)> initializer, AutoHide autoHide = AutoHide::Yes,
                                  TooltipPlace place = {}) {
        Internal_OpenAsync({std::move(uiTooltipAddress), target, Typed(std::move(initializer)), autoHide, place});
    }
    // Also one that is still on its way.
    void Hide();

private:
    struct Request {
        std::string Address;
        Handle<RectTransform> Target;
        std::function<void(UITooltipBase&)> Initializer;
        AutoHide Hiding;
        // By the target's pivot when there is none.
        std::optional<TooltipPlace> Place;
    };

    template <class T>
    static std::function<void(UITooltipBase&)> Typed(std::function<void(T*)> initializer) {
        if (!initializer) return nullptr;
        return [initializer = std::move(initializer)](UITooltipBase& view) { initializer(dynamic_cast<T*>(&view)); };
    }

    Task<> Internal_OpenAsync(Request request);
    void Show(const Request& request);

    Container& _container;
    Handle<RectTransform> _root;
    BackKeyManager& _backKeyManager;
    TooltipPositionControllerProvider& _tooltipPositionControllerProvider;
    Handle<UITooltipPositionControlBehaviour> _positionController;
    std::unordered_map<std::string, Handle<SceneObject>> _instances;
    CancellationSource _cts;
    Handle<SceneObject> _currentInstance;
};

}
