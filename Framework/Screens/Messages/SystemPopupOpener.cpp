/*
 * Shows system popups one after another over the rest of the game. Each public call puts a title
 * and a builder function into ReservePopup, which waits for the popup asked for before it, opens a
 * fresh one and hands it to the builder. The builder's task is also the caller's result. Disposing
 * cancels the token on which the waiting calls depend.
 */
#include "Framework/Screens/Messages/SystemPopupOpener.h"

#include "Base/Scenes/IGameSceneLoader.h"
#include "Data/Texts/EmbeddedTextRepo.h"
#include "Data/Texts/Keys/BootTextKeys.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Framework/Screens/Messages/UICommonPopup.h"
#include "Framework/Screens/Popups/PopupAssetCatalog.h"
#include "Framework/Screens/Popups/PopupContainer.h"
#include "Framework/System/Gates/GateBehaviours.h"

namespace Nimb::Framework {

namespace {

// There may be no other texts yet.
std::string ErrorTitle() { return EmbeddedTextRepo::Get(EmbeddedTermTextKeys::Error); }

}

SystemPopupOpener::SystemPopupOpener(Container& container, RectTransform& root, BackKeyManager& backKeyManager,
                                     const PopupAssetCatalog& assetCatalog, GlobalEventBus& eventBus,
                                     const TextRepo& textRepo)
    : _container(container),
      _textRepo(textRepo),
      _commonPopupTemplate(assetCatalog.CommonPopupTemplate),
      _popupStack(MakeOwned<PopupStack>(container, root, backKeyManager, assetCatalog, eventBus, nullptr)) {}

template <class T>
Task<T> SystemPopupOpener::ReservePopup(std::string title, Build<T> builder) {
    CompletionSource<> end;
    // Each call leaves its own end as the one to wait for and takes the one before. With A, B and
    // C asked for in turn, B waits for A and C for B.
    const Task<> previous = std::exchange(_currentSystemPopup, end.GetTask());
    // Runs however this coroutine ends, by an exception too, or a popup that failed would hold up
    // all those behind it.
    const Subscription letNextOneIn([end]() mutable { end.SetResult(); });
    const CancellationToken token = _cts.Token();
    co_await WaitWhile([previous] { return !previous.IsCompleted(); }, token);
    // The popup before may end just as the scene does, and nothing may be opened then.
    token.ThrowIfRequested();
    co_return co_await builder(OpenPopupBuilder(title));
}

CommonPopupBuilder SystemPopupOpener::OpenPopupBuilder(const std::string& title) {
    // Neither a tap beside it nor the back key closes it, so the player has to use what the
    // builder shows.
    SceneObject* popup =
        _popupStack->Open(*_commonPopupTemplate, {.InvokeBackKeyOnBGClick = false, .CloseOnBackKey = false});
    if (!popup) throw InvalidOperationException("The system popup could not be opened.");
    // The key does nothing here, and must not operate what lies behind.
    popup->GetComponentInParent<PopupContainer>()->GetBackKeyHandler().PushDoNothing(*popup);
    // It can be seen and touched even while everything else waits.
    InstantiateComponent2<ForceUnsetLoadingIndicatorBehaviour>(_container, *popup);
    InstantiateComponent2<ForceUnsetTouchIgnoreBehaviour>(_container, *popup);
    InstantiateComponent2<ForceUncoverBehaviour>(_container, *popup);
    return CommonPopupBuilder(_textRepo, *popup->GetComponent<UICommonPopup>(), title);
}

// The title is looked up when the popup is asked for, not when its turn comes.
Task<> SystemPopupOpener::Open(const TextKey& title, Build<void> builder) {
    return ReservePopup<void>(_textRepo[title], std::move(builder));
}

Task<> SystemPopupOpener::OpenAsync(std::string message, WithKick withKick) {
    return ReservePopup<void>(ErrorTitle(), [this, message = std::move(message), withKick](CommonPopupBuilder builder) {
        return ShowErrorAsync(std::move(builder), message, withKick);
    });
}

Task<> SystemPopupOpener::ShowErrorAsync(CommonPopupBuilder builder, std::string message, WithKick withKick) {
    builder.ShowDescription(message);
    co_await builder.ShowCloseButton(EmbeddedTermTextKeys::OK).WaitAsync();
    if (withKick == WithKick::No) co_return;
    // The player may take longer than this object lives, and the container is used only while it
    // does.
    if (IsAlive()) _container.Resolve<IGameSceneLoader>().RestartApp();
    // Whoever awaits the popup must not go on as if nothing had happened, whether or not the
    // restart was asked for here.
    throw OperationCancelledException();
}

// The keys are captured by value, since the builder may run long after the caller's references
// have gone.
Task<bool> SystemPopupOpener::OpenYesNoAsync(const TextKey& message, const TextKey& yes, const TextKey& no) {
    return ReservePopup<bool>(ErrorTitle(), [message, yes, no](const CommonPopupBuilder& builder) {
        return builder.ShowDescription(message).ShowActionButtonWithClose(yes, no).WaitAsync();
    });
}

}
