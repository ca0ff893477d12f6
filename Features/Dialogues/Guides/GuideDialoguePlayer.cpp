/*
 * Shows one text bubble at a time and gives its opener a number to close it by. Open raises _token
 * and starts ShowAsync, which loads or reuses the bubble for the alignment and plays it, unless
 * the token has moved on meanwhile. Close raises _token too, so a late load and an old Complete
 * both find that they are out of date. Tick closes a bubble that hides on tap, and WaitForComplete
 * follows the shown object until it is inactive.
 */
#include "Features/Dialogues/Guides/GuideDialoguePlayer.h"

#include "Base/Scenes/InputUtils.h"
#include "Base/Types/DebugLogger.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Assets/AssetCatalog.h"
#include "Engine/Core/Text.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/Await.h"
#include "Features/Dialogues/Guides/GuideDialogueUtils.h"
#include "Features/Dialogues/Guides/UIGuideDialoguePresenter.h"
#include "Framework/System/Gates/InputIgnoreFlag.h"
#include "Model/Records/Players/AccountRecords.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger guideDialoguePlayerLogger("GuideDialoguePlayer");
}

int GuideDialoguePlayer::Open(const TextKey& textKey, std::string_view placement, bool hideOnTap) {
    const auto [alignment, position, thumbnail] = GuideDialogueUtils::ParsePlacement(placement);
    return Open(textKey, alignment, {static_cast<float>(position.x), static_cast<float>(position.y)}, hideOnTap,
                thumbnail);
}

int GuideDialoguePlayer::Open(TextKey textKey, GuideDialogueAlignmentType alignmentType, Vector2 anchoredPosition,
                              bool hideOnTap, GuideDialogueThumbnailType thumbnailType) {
    if (_isRunning) {
        guideDialoguePlayerLogger.Error("이미 실행 중인 다이얼로그가 있습니다. 즉시 종료합니다.");
        // Has to come before _isRunning is set, as it clears that flag. It raises the token as
        // well: from 4, closing makes it 5 and this opening returns 6.
        Close();
    }
    _isRunning = true;
    const int token = ++_token;
    _openInstanceTask = ShowAsync(token, {Replace(_textRepo[textKey], "$(UserName)", _userRecord.Name), alignmentType,
                                          anchoredPosition, hideOnTap, thumbnailType});
    return token;
}

Task<> GuideDialoguePlayer::ShowAsync(int token, Bubble bubble) {
    UIGuideDialoguePresenter* presenter = co_await LoadAsync(bubble.AlignmentType);
    // A close or another open may have raised _token during the load, and going on would show a
    // text that is closed or replaced.
    if (token != _token) co_return;
    _runningInstance = presenter;
    presenter->Play(bubble.ThumbnailType, bubble.Text, bubble.AnchoredPosition);
    // KeepClearOf may have been called during the load, when there was no instance to tell.
    if (_pointed) presenter->KeepClearOf(*_pointed);
    // Not by the touch that has opened it.
    co_await NextFrame();
    if (token == _token) _hidesOnTap = bubble.HideOnTap;
}

Task<UIGuideDialoguePresenter*> GuideDialoguePlayer::LoadAsync(GuideDialogueAlignmentType alignmentType) {
    const auto place = static_cast<std::size_t>(alignmentType);
    if (_instances[place]) co_return _instances[place].Get();
    const Framework::InputIgnoreFlagScope loading(_inputIgnoreFlag, *this);
    const auto* original =
        co_await AssetCatalog::Instance().LoadAsync<SceneObject>(GuideDialogueUtils::GetAddress(alignmentType));
    // Several may have waited for it.
    if (!_instances[place]) {
        SceneObject& made = Templates::Instantiate(*original, &_root, _container);
        made.SetActive(false);
        _instances[place] = made.GetComponent<UIGuideDialoguePresenter>();
    }
    co_return _instances[place].Get();
}

void GuideDialoguePlayer::KeepClearOf(const RectTransform& pointed) {
    _pointed = pointed;
    if (_runningInstance) _runningInstance->KeepClearOf(pointed);
}

void GuideDialoguePlayer::Complete(int token) {
    // The token of an earlier opening no longer matches, so its holder cannot close a bubble that
    // came later.
    if (_isRunning && token == _token) Close();
}

void GuideDialoguePlayer::Close() {
    _isRunning = _hidesOnTap = false;
    _pointed = nullptr;
    ++_token;
    if (const auto closed = std::exchange(_runningInstance, nullptr)) closed->Hide();
}

Task<> GuideDialoguePlayer::WaitForComplete() {
    // The instance is set by the opening task, so it is read after this wait. If the bubble was
    // closed while loading, the handle is null and there is nothing more to wait for.
    co_await _openInstanceTask;
    const Handle<UIGuideDialoguePresenter> shown = _runningInstance;
    co_await WaitWhile([=] { return shown && shown->Owner().IsActiveSelf(); });
}

void GuideDialoguePlayer::Tick() {
    if (_hidesOnTap && InputUtils::IsTouchBegan()) Close();
}

}
