/*
 * Opens popups from templates below one root and takes them down again. Opening settles the
 * options, makes a container with its own services, puts a background and then the popup copy into
 * it, wires the exit, adds back key, lock and sound, announces the popup, and only then lets exits
 * run. Closing goes through the exit proxy: when the exit has ended, its callback destroys the
 * container, and the trigger on the destroyed popup reports the close and removes the back key
 * handler. A popup destroyed without its exit takes that same last step.
 */
#include "Framework/Screens/Popups/PopupStack.h"

#include "Base/Scenes/Containers.h"
#include "Base/Scenes/SceneObjects.h"
#include "Base/Scenes/Triggers.h"
#include "Base/Types/DebugLogger.h"
#include "Engine/Core/Log.h"
#include "Engine/Interface/Button.h"
#include "Engine/Interface/Canvas.h"
#include "Engine/Interface/GraphicRaycaster.h"
#include "Engine/Objects/Layers.h"
#include "Engine/Objects/Scene.h"
#include "Engine/Tasks/FrameTime.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/Screens/Popups/PopupTranslucentBGAlphaControlBehaviour.h"
#include "Framework/System/BackKey/BackKeyBehaviours.h"
#include "Framework/System/BackKey/BackKeyInvokeActionBehaviour.h"
#include "Framework/System/BackKey/BackKeyManager.h"
#include "Framework/System/ISoundPlayer.h"
#include "Framework/System/Signals/GlobalEventBus.h"
#include "Model/Events/CharacterControllerLock.h"

namespace Nimb::Framework {

namespace {
constexpr DebugLogger popupStackLogger("PopupStack");
}

PopupStack::PopupStack(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                       const PopupAssetCatalog& assetCatalog, GlobalEventBus& eventBus, RectTransform* stashRoot)
    : _container(container),
      _root(root),
      _backKeyManager(backKeyManager),
      _assetCatalog(assetCatalog),
      _eventBus(eventBus) {
    if (stashRoot) {
        _stashedPopupRoot = NewChildExpanded(*stashRoot, "Stashed Popups");
        // The inactive parent hides whatever stands below it and leaves the active state of the
        // children themselves alone.
        _stashedPopupRoot->Owner().SetActive(false);
    }
    _popupTranslucentBGAlphaControlBehaviour = root.Owner().AddComponent<PopupTranslucentBGAlphaControlBehaviour>();
    _popupTranslucentBGAlphaControlBehaviour->Init(assetCatalog);
}

SceneObject* PopupStack::Open(const SceneObject& original, const PopupOptions& options) {
    return Open(original, _container, options);
}

SceneObject* PopupStack::Open(const SceneObject& original, Container& container, const PopupOptions& options) {
    const auto* config = original.GetComponent<PopupConfigBehaviour>();
    // The configuration replaces the options as a whole, not field by field: a caller that passes
    // PlaySound = false still gets the sound if the template has a configuration that wants it.
    return Internal_Open(original, container, config ? config->Options() : options);
}

SceneObject* PopupStack::Open_OverrideConfig(const SceneObject& original, const PopupOverrides& overrides) {
    const auto* config = original.GetComponent<PopupConfigBehaviour>();
    PopupOptions options = config ? config->Options() : PopupOptions();
    // Here each field is settled by itself. A template set to Gradient and an override of None
    // give no background, while the fields without an override keep the template's values. The
    // custom cover cannot be overridden, so a mode of Custom takes the one from the template.
    options.Background.CoverMode = overrides.CoverMode.value_or(options.Background.CoverMode);
    options.InvokeBackKeyOnBGClick = overrides.InvokeBackKeyOnBGClick.value_or(options.InvokeBackKeyOnBGClick);
    options.CloseOnBackKey = overrides.CloseOnBackKey.value_or(options.CloseOnBackKey);
    options.PlaySound = overrides.PlaySound.value_or(options.PlaySound);
    options.LockCharacterControl = overrides.LockCharacterControl.value_or(options.LockCharacterControl);
    return Internal_Open(original, _container, options);
}

SceneObject* PopupStack::Internal_Open(const SceneObject& original, Container& container, const PopupOptions& options) {
    // Fails here for an unknown mode, before there is anything to take back.
    BackgroundOf(options.Background);
    PopupContainer& made = CreatePopupContainer(original.Name, container);
    SceneObject* popup = InstantiatePopup(original, made, options);
    if (!popup) return nullptr;
    AddBehaviours(made, *popup, options);
    // Whatever its listeners do, the popup must be able to close.
    RunLogged([&] { _eventBus.OnPopupOpen(*popup); });
    // Must come last. Exits that components or listeners asked for during the opening were only
    // noted until now, and they need the destroy trigger from AddBehaviours. The popup returned
    // may therefore already be on its way out.
    made.Exit().HandleOpened();
    return popup;
}

PopupContainer& PopupStack::CreatePopupContainer(const std::string& name, Container& container) {
    RectTransform& made = NewChildExpanded(*_root, "PopupContainer: " + name);
    made.Owner().Layer = InterfaceLayer;
    made.Owner().AddComponent<Canvas>();
    made.Owner().AddComponent<GraphicRaycaster>();
    auto& popupContainer = made.Owner().AddComponent<PopupContainer>();
    // The handler is registered with the manager from here on, so both the failed opening and
    // HandleDestroyed have to remove it.
    popupContainer.Init(container, _backKeyManager.CreateAndAddHandler());
    // Services with the same lifetime as the stack's need no watch. Init has to run first, since
    // it gives the container the lifetime of its services.
    if (container.GetLifetime() != _container.GetLifetime()) popupContainer.EndWithServicesAsync();
    return popupContainer;
}

PopupStack::Containers PopupStack::ListContainers() const {
    Containers containers;
    // Counts down because the last child is the newest. Children A, notice, B give B, A; a root
    // that is gone gives an empty list.
    for (int i = _root ? _root->ChildCount() : 0; i-- > 0;) {
        if (auto* container = _root->GetChild(i).GetComponent<PopupContainer>()) containers.emplace_back(container);
    }
    return containers;
}

const SceneObject* PopupStack::BackgroundOf(const PopupBackgroundConfig& config) const {
    switch (config.CoverMode) {
        case PopupBackgroundCoverMode::None: return nullptr;
        case PopupBackgroundCoverMode::Transparent: return _assetCatalog.TouchBlockTransparent.Get();
        case PopupBackgroundCoverMode::Translucent: return _assetCatalog.TouchBlockTranslucent.Get();
        case PopupBackgroundCoverMode::Gradient: return _assetCatalog.TouchBlockGradient.Get();
        case PopupBackgroundCoverMode::Custom: return config.CustomCover.Get();
    }
    // Reached by a number that is no enumerator, such as 7.
    throw ArgumentOutOfRangeException("CoverMode: " + std::to_string(static_cast<int>(config.CoverMode)));
}

SceneObject* PopupStack::InstantiateBG(PopupContainer& container, const PopupOptions& options) {
    const SceneObject* original = BackgroundOf(options.Background);
    if (!original) return nullptr;
    SceneObject& background = Templates::Instantiate(*original, &container.GetTransform());
    auto* button = background.GetComponent<Button>();
    // Without a cover, or with one that has no button on its root, a tap beside the popup does
    // nothing, whatever the option says.
    if (options.InvokeBackKeyOnBGClick && button) {
        auto& action = InstantiateComponent2<BackKeyInvokeActionBehaviour>(container.Services(), background);
        // Some popups open by themselves. A tap that was meant for what lay there before must not close them unseen.
        constexpr double secondsToBeSeen = 0.6;
        // Unscaled time keeps the wait the same when game time is slowed or stopped. A tap 0.5
        // seconds after opening is dropped, one after 0.7 goes through.
        button->OnClick.AddListener([&action, opened = Time::UnscaledNow()] {
            if (Time::UnscaledNow() - opened > secondsToBeSeen) action.Execute();
        });
    }
    if (options.Background.CoverMode == PopupBackgroundCoverMode::Translucent) {
        _popupTranslucentBGAlphaControlBehaviour->Track(background);
    }
    return &background;
}

SceneObject* PopupStack::InstantiatePopup(const SceneObject& original, PopupContainer& container,
                                          const PopupOptions& options) {
    try {
        // The background is made first, so it is the earlier child and lies behind the popup.
        const SceneObject* background = InstantiateBG(container, options);
        SceneObject& popup = InstantiateTemplate2(container.Services(), original, &container.GetTransform());
        // The close event and the log messages report the popup under this name.
        popup.Name = original.Name;
        // Runs before the exit is wired and before the popup is announced. A failure is logged and
        // does not undo the popup.
        if (auto* task = popup.GetComponent<IPopupOpenTask>()) RunLogged([&] { task->Run(); });
        SetUpExit(container, popup, background);
        return &popup;
    } catch (...) {
        popupStackLogger.Exception(std::current_exception());
        popupStackLogger.Error(
            "팝업생성 도중에 예외가 발생했습니다. 추가적인 문제를 방지하기 위해 생성된 팝업을 제거합니다: " +
            original.Name);
        Destroy(&container.Owner());
        // HandleDestroyed would do this, but its trigger is added only after a successful
        // InstantiatePopup. The container can still be read here because Destroy takes effect at
        // the end of the frame.
        _backKeyManager.Remove(container.GetBackKeyHandler());
        return nullptr;
    }
}

void PopupStack::SetUpExit(PopupContainer& container, SceneObject& popup, const SceneObject* background) {
    auto* exit = popup.GetComponent<IPopupExit>();
    // There are three cases: an exit that wants the container gets it first, any other exit on the
    // popup's root is used as it is, and without one the default runs the exit tasks found in the
    // popup and its background.
    if (auto* initializable = popup.GetComponent<IPopupExitInitializable>()) {
        initializable->Initialize(container.Owner());
    } else if (!exit) {
        container.DefaultExit = MakeOwned<PopupMultiTaskExit>(container.Owner());
        exit = container.DefaultExit.get();
        auto* task = popup.GetComponentInChildren<IPopupExitTask>(Inactive::Included);
        auto* backgroundTask =
            background ? background->GetComponentInChildren<IPopupExitTask>(Inactive::Included) : nullptr;
        if (task) container.DefaultExit->AddExitTask(*task);
        // The background's effect joins only beside one of the popup's own. A popup without an
        // effect closes without waiting for the background.
        if (task && backgroundTask) container.DefaultExit->AddExitTask(*backgroundTask);
    }
    // Handles and a copied name, because the stack or the container may be gone by the time the
    // exit effect ends.
    const auto finish = [stack = Handle(this), closed = Handle(&container), name = popup.Name] {
        if (stack && closed) stack->Close(*closed, name);
    };
    container.Exit().Init(*exit, finish);
    // This is what ExitNearestPopupAsync and Close look for to get from an object to its exit.
    popup.AddComponent<PopupExitContainer>().Init(container.Exit());
}

void PopupStack::AddBehaviours(PopupContainer& container, SceneObject& popup, const PopupOptions& options) {
    // Stands on the popup itself, so it also notices when someone destroys the popup directly and
    // the container would be left behind.
    popup.AddComponent<OnDestroyTriggerBehaviour>().AddAction(
        [stack = Handle(this), destroyed = Handle(&container), name = popup.Name] {
            if (stack && destroyed) stack->HandleDestroyed(*destroyed, name);
        });
    if (options.CloseOnBackKey) {
        // Made with the popup's own services, so that it gets the back key handler of this popup
        // and not that of another.
        auto& trigger = InstantiateComponent2<BackKeyTriggerBehaviour>(container.Services(), popup);
        trigger.Activate();
        trigger.AddAction([exit = Handle(&container.Exit())] {
            if (exit && !exit->IsExitRequested()) exit->ExitAsync();
        });
    }
    if (options.LockCharacterControl) {
        // The lock and the sound come from the stack's container, whichever container the popup
        // was opened with. Without a bound sound player the popup opens silently.
        InstantiateComponent2<Model::CharacterControllerLockBehaviour>(_container, popup).Lock();
    }
    auto* sounds = options.PlaySound ? _container.TryResolve<ISoundPlayer>() : nullptr;
    if (sounds) RunLogged([=] { sounds->PlayOneShot("event:/se/open_popup_general"); });
}

void PopupStack::Close(PopupContainer& container, const std::string& name) {
    Destroy(&container.Owner());
    // Logged here so that a failing listener does not reach whoever awaits the exit.
    RunLogged([&] { _eventBus.InvokePlayEvent(PlayEventType::PopupClosed, PlayEventArgs(name)); });
}

void PopupStack::HandleDestroyed(PopupContainer& container, const std::string& name) {
    // While the stack or the scene is being torn down, nobody is told of single popups.
    if (_isDisposed || !Scenes::IsLoaded()) return;
    const auto& services = container.GetLifetime();
    // A popup that ended with its services had no chance to ask for its exit, so that is not
    // reported as an error.
    const bool isCutShort = services && services->IsOver();
    if (!isCutShort && !container.Exit().IsExitRequested()) {
        popupStackLogger.Error("팝업이 종료되었지만 IPopupExit 은 호출되지 않았습니다: " + name);
    }
    Destroy(&container.Owner());
    // A stashed one does not count among those that are open.
    const bool isOpen = _root && container.GetTransform().Parent() == _root.Get();
    // The dying container is still a child of the root and counts. With three open popups, closing
    // one finds three and reports two.
    _eventBus.OnPopupClose(isOpen ? Count() - 1 : Count());
    _backKeyManager.Remove(container.GetBackKeyHandler());
}

void PopupStack::Close(const SceneObject& popup) {
    // Goes through the proxy, so the exit effects play and a second call does nothing. An object
    // without a PopupExitContainer is ignored.
    if (const auto* exit = popup.GetComponent<PopupExitContainer>()) exit->Get().ExitAsync();
}

void PopupStack::CloseAll() {
    for (const Handle<PopupContainer>& container : ListContainers()) {
        // Closing a newer popup may already have destroyed this one.
        if (!container) continue;
        // Hidden first, so the popups vanish at once and their exit effects are not seen.
        container->Owner().SetActive(false);
        container->Exit().ExitAsync();
    }
    _eventBus.OnPopupCloseAll();
}

void PopupStack::Dispose() {
    // Set first, so that popups destroyed from here on are not reported as closed by
    // HandleDestroyed.
    _isDisposed = true;
    if (_stashedPopupRoot) Destroy(&_stashedPopupRoot->Owner());
    _stashedPopupContainers.clear();
    Destroy(_popupTranslucentBGAlphaControlBehaviour.Get());
}

void PopupStackUtils::Close(PopupStack& stack, const Component& popup) { stack.Close(popup.Owner()); }

std::vector<RectTransform*> PopupStackUtils::GetAllPopupForActiveInHierarchy(const PopupStack& stack) {
    std::vector<RectTransform*> active;
    const RectTransform& root = stack.ExposeRoot();
    for (int i = 0; i < root.ChildCount(); ++i) {
        const auto* container = root.GetChild(i).GetComponent<PopupContainer>();
        // Leaves out containers that are hidden themselves, as after CloseAll, or through a
        // parent. What is returned is the container, not the popup in it.
        if (container && container->Owner().IsActiveInHierarchy()) {
            active.push_back(&container->Owner().GetRectTransform());
        }
    }
    return active;
}

}
