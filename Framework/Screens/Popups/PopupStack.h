#pragma once

#include <map>
#include <optional>
#include <vector>

#include "Engine/Injection/Hooks.h"
#include "Engine/Objects/RectTransform.h"
#include "Framework/Screens/Popups/PopupConfigBehaviour.h"

namespace Nimb::Framework {

class PopupContainer;
class PopupTranslucentBGAlphaControlBehaviour;

// Stands for popups that are hidden together with their panel.
enum class StashedPopupToken : unsigned {};

// The popups of a scene. Each stands in a container of its own below the root, the last one in front, with services of
// its own: its exit, and its handler of the back key.
class PopupStack : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;

    // Without a root for them, popups are never stashed.
    PopupStack(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
               const PopupAssetCatalog& assetCatalog, GlobalEventBus& eventBus, RectTransform* stashRoot);

    // Those that are destroyed at the end of the frame still count. Notices and effects below the root do not.
    int Count() const { return static_cast<int>(ListContainers().size()); }
    RectTransform& ExposeRoot() const { return *_root; }

    // A copy of the template, or null when it could not be made. The configuration of the template comes before the
    // options.
    SceneObject* Open(const SceneObject& original, const PopupOptions& options = {});
    SceneObject* Open(const SceneObject& original, Container& container, const PopupOptions& options = {});
    // The overrides come before the configuration of the template.
    SceneObject* Open_OverrideConfig(const SceneObject& original, const PopupOverrides& overrides);

    // Do not wait for the exit.
    void Close(const SceneObject& popup);
    void CloseAll();

    // Hides the popups that want to come back, and all that lie behind them. Nothing when there is none.
    std::optional<StashedPopupToken> Stash();
    // In front of those that were opened meanwhile. Throws an ArgumentException for an unknown token, as Discard does.
    void Restore(StashedPopupToken token);
    void Discard(StashedPopupToken token);
    void Dispose() override;

private:
    using Containers = std::vector<Handle<PopupContainer>>;

    // Null for a popup without a background.
    const SceneObject* BackgroundOf(const PopupBackgroundConfig& config) const;
    PopupContainer& CreatePopupContainer(const std::string& name, Container& container);
    // The newest first. A list of its own, since popups that are hidden or closed may open and close others.
    Containers ListContainers() const;
    SceneObject* Internal_Open(const SceneObject& original, Container& container, const PopupOptions& options);
    // Null when it fails, and then there is nothing left of it.
    SceneObject* InstantiatePopup(const SceneObject& original, PopupContainer& container, const PopupOptions& options);
    SceneObject* InstantiateBG(PopupContainer& container, const PopupOptions& options);
    void SetUpExit(PopupContainer& container, SceneObject& popup, const SceneObject* background);
    void AddBehaviours(PopupContainer& container, SceneObject& popup, const PopupOptions& options);

    void Close(PopupContainer& container, const std::string& name);
    void HandleDestroyed(PopupContainer& container, const std::string& name);
    Containers TakeStashed(StashedPopupToken token);

    Container& _container;
    Handle<RectTransform> _root;
    BackKeyManager& _backKeyManager;
    const PopupAssetCatalog& _assetCatalog;
    GlobalEventBus& _eventBus;
    Handle<RectTransform> _stashedPopupRoot;
    Handle<PopupTranslucentBGAlphaControlBehaviour> _popupTranslucentBGAlphaControlBehaviour;
    // The oldest first.
    std::map<StashedPopupToken, Containers> _stashedPopupContainers;
    unsigned _nextToken = 0;
    bool _isDisposed = false;
};

namespace PopupStackUtils {

template <std::derived_from<Component> T>
T* Open(PopupStack& stack, const T& original, Container& container) {
    SceneObject* popup = stack.Open(original.Owner(), container);
    return popup ? popup->GetComponent<T>() : nullptr;
}
template <std::derived_from<Component> T>
T* Open(PopupStack& stack, const T& original) {
    SceneObject* popup = stack.Open(original.Owner());
    return popup ? popup->GetComponent<T>() : nullptr;
}
void Close(PopupStack& stack, const Component& popup);
// The oldest first.
std::vector<RectTransform*> GetAllPopupForActiveInHierarchy(const PopupStack& stack);

}

}
