/*
 * Shows the message of a table row in a bubble. OpenAsync closes its previous bubble, lays a
 * background over the game unless the row allows touches, waits out the delay and then has
 * GuideDialoguePlayer open the new one. The locks and the background are Subscriptions local to
 * the coroutine, so they end with it.
 */
#include "Features/Dialogues/Guides/MessageGuideOpener.h"

#include "Base/Types/DebugLogger.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Interface/Button.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Guides/GuideDialoguePlayer.h"
#include "Features/Dialogues/Guides/GuideLocks.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger messageGuideOpenerLogger("MessageGuideOpener");
}

Task<> MessageGuideOpener::OpenAsync(std::string key) {
    const MessageGuideInfo* info = _messageGuideTable.TryGetValue(key);
    if (!info) co_return messageGuideOpenerLogger.KeyNotFound(key);
    const Subscription others = _locks.IgnoreBackKeyAndInterruptions(FlagOwner(key));
    CompleteCurrent();
    Subscription background;
    // Comes before the delay, so that touches are held back during it too. The token has just been
    // cleared, so a tap at that time has no bubble to close.
    if (!info->AllowTouch) background = co_await OpenBackgroundAsync();
    co_await Delay(info->DelayMilliseconds.GetValueAsSeconds());
    const int token = _guideDialoguePlayer.Open(info->MessageTextKey, info->MessagePlacement, true);
    _currentGuideDialogue = token;
    co_await _guideDialoguePlayer.WaitForComplete();
    // A newer OpenAsync may have put its own token here by now, and that one must stay.
    if (_currentGuideDialogue == token) _currentGuideDialogue.reset();
}

Task<Subscription> MessageGuideOpener::OpenBackgroundAsync() {
    const Framework::InputIgnoreFlagScope loading(_inputIgnoreFlag, *this);
    const auto* original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>("TouchGuide_BGTransparent_CloseGuide");
    SceneObject& background = Templates::Instantiate(*original, &_root);
    background.GetRectTransform().Expand();
    background.GetComponentInChildren<Button>(Inactive::Included)->OnClick.AddListener([this] { CompleteCurrent(); });
    co_return Subscription([shown = Handle(background)] { Destroy(shown.Get()); });
}

void MessageGuideOpener::CompleteCurrent() {
    // The token is taken out first, so a second tap does nothing. One whose bubble has already
    // closed by itself is ignored by the player.
    if (const auto token = std::exchange(_currentGuideDialogue, std::nullopt)) _guideDialoguePlayer.Complete(*token);
}

}
