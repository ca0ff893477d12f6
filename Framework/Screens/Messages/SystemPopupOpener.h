#pragma once

#include <functional>
#include <string>

#include "Engine/Injection/Container.h"
#include "Engine/Tasks/Cancellation.h"
#include "Engine/Tasks/Task.h"
#include "Framework/Screens/Messages/CommonPopupBuilder.h"
#include "Framework/Screens/Popups/PopupStack.h"

namespace Nimb::Framework {

// Sends the player back to the start.
enum class WithKick { No, Yes };

// Shows what the player must see whatever the game is doing, such as errors of the server. One popup at a time, in the
// order in which they were asked for. Those that still wait when the scene ends are cancelled.
class SystemPopupOpener : public Object, public IDisposable {
public:
    using Interfaces = Types<IDisposable>;
    // Fills the popup and waits for the player.
    template <class T>
    using Build = std::function<Task<T>(CommonPopupBuilder)>;

    SystemPopupOpener(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                      const PopupAssetCatalog& assetCatalog, GlobalEventBus& eventBus, const TextRepo& textRepo);

    Task<> Open(const TextKey& title, Build<void> builder);
    // An error. With a kick, the task is cancelled once the player has closed it.
    Task<> OpenAsync(std::string message, WithKick withKick = WithKick::No);
    // True when the yes button was pressed.
    Task<bool> OpenYesNoAsync(const TextKey& message, const TextKey& yes, const TextKey& no);
    void Dispose() override { _cts.CancelAndDispose(); }

private:
    template <class T>
    Task<T> ReservePopup(std::string title, Build<T> builder);
    CommonPopupBuilder OpenPopupBuilder(const std::string& title);
    Task<> ShowErrorAsync(CommonPopupBuilder builder, std::string message, WithKick withKick);

    Container& _container;
    const TextRepo& _textRepo;
    const Handle<SceneObject> _commonPopupTemplate;
    const Owned<PopupStack> _popupStack;
    // The one that was asked for last.
    Task<> _currentSystemPopup;
    CancellationSource _cts;
};

}
