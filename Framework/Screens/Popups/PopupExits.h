#pragma once

#include <functional>

#include "Engine/Injection/TypeKey.h"
#include "Engine/Objects/SceneObject.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Fwd.h"

namespace Nimb::Framework {

// How a popup leaves. A component on the popup's root object takes the place of the default, which runs exit tasks.
struct IPopupExit {
    virtual ~IPopupExit() = default;
    virtual Task<> ExitAsync() = 0;
};

struct IPopupExitInitializable : IPopupExit {
    virtual void Initialize(SceneObject& popupContainer) = 0;
};

// Runs as soon as the popup is there.
struct IPopupOpenTask {
    virtual ~IPopupOpenTask() = default;
    virtual void Run() = 0;
};

// Has to end before the popup is destroyed.
struct IPopupExitTask {
    virtual ~IPopupExitTask() = default;
    virtual Task<> RunAsync() = 0;
};

// A popup can do something when it comes back together with its panel. One component of it does.
struct IPopupRefresh {
    virtual ~IPopupRefresh() = default;
    virtual void Refresh() = 0;
};

// What the components of a popup get when they ask for their exit. However many of them want to leave, the popup is
// closed once.
class PopupExitProxy : public Object, public IPopupExit {
public:
    using Interfaces = Types<IPopupExit>;

    void Init(IPopupExit& exit, std::function<void()> onFinishExitTask);
    // A popup that wanted to leave before it was open does so now.
    void HandleOpened();

    bool IsExitRequested() const { return _isExitRequested; }
    // When the exit fails, the popup stays open and can be asked again.
    Task<> ExitAsync() override;

private:
    Task<> RunExitAsync();

    Handle<IPopupExit> _popupExit;
    std::function<void()> _onFinishExitTask;
    bool _isOpened = false;
    bool _isExitRequested = false;
};

// The default. What the popup and its background play as they leave runs side by side.
class PopupMultiTaskExit : public Object, public IPopupExit {
public:
    explicit PopupMultiTaskExit(SceneObject& popupContainer) : _popupContainer(popupContainer) {}

    // Throws an InvalidOperationException for a third one.
    void AddExitTask(IPopupExitTask& task);
    // Logs what fails, and goes on.
    Task<> ExitAsync() override;
    std::string ToString() const override { return _popupContainer ? _popupContainer->Name : "null"; }

private:
    Task<> RunExitTaskAsync();

    Handle<SceneObject> _popupContainer;
    Handle<IPopupExitTask> _exitTask1;
    Handle<IPopupExitTask> _exitTask2;
    std::optional<Task<>> _run;
};

// Lets a popup leave without any effect.
class PopupImmediateExit : public Component, public IPopupExitInitializable {
public:
    void Initialize(SceneObject& popupContainer) override { _popupContainer = popupContainer; }
    Task<> ExitAsync() override { return {}; }
    std::string ToString() const override { return _popupContainer ? _popupContainer->Name : "null"; }

private:
    Handle<SceneObject> _popupContainer;
};

class DumbPopupExit : public Object, public IPopupExit {
public:
    Task<> ExitAsync() override { return {}; }
};

// Stands on the root object of every popup.
class PopupExitContainer : public Component {
public:
    void Init(PopupExitProxy& proxy) { _popupExitProxy = proxy; }
    IPopupExit& Get() const { return *_popupExitProxy; }
    bool IsExitRequested() const { return _popupExitProxy->IsExitRequested(); }

private:
    Handle<PopupExitProxy> _popupExitProxy;
};

// Hides a popup while another one is shown that it has opened.
class [[nodiscard]] PopupInactiveScope {
public:
    explicit PopupInactiveScope(PopupExitContainer& container) : _container(container) {
        container.Owner().SetActive(false);
    }
    PopupInactiveScope(const PopupInactiveScope&) = delete;
    PopupInactiveScope& operator=(const PopupInactiveScope&) = delete;
    ~PopupInactiveScope() { Dispose(); }

    void Dispose() {
        if (const auto container = std::exchange(_container, nullptr)) container->Owner().SetActive(true);
    }

private:
    Handle<PopupExitContainer> _container;
};

namespace PopupUtils {

// The popup that the object is in. Fails with an InvalidOperationException when there is none.
Task<> ExitNearestPopupAsync(const SceneObject& object);

}

}
