/*
 * Shows the Pipos of a draw and reports how the player left. A caller loads the contents and
 * awaits WaitForResult, which yields either a wish for another draw or a plain close.
 */
#pragma once

#include <vector>

#include "Engine/Tasks/Task.h"
#include "Features/Gacha/Fwd.h"
#include "Features/Gacha/Pipos/Arrivals/PerkPipoGachaResultFlow.h"

namespace Nimb::Framework {
struct IPopupExit;
class UIPurchaseButtonElement;
}

namespace Nimb::Game {

class UIPerkPipoGachaResultSlotPresenter;

// Everybody whom a draw has brought, and the way to the next one.
class UIPerkPipoGachaResultPopupPresenter : public Component {
public:
    using Result = PerkPipoGachaResultFlow::Result;

    void LoadContents(const PerkPipoGachaResultContext& context);
    // The task belongs to the source, so it can be taken before or after the result is set.
    Task<Result> WaitForResult() const { return _tcs.GetTask(); }
    void HandleOnClickRetryGacha();

    // Releases the waiter however the popup goes away. A result set earlier stands, because
    // TrySetResult does not replace it.
    void OnDestroy() override { _tcs.TrySetResult(Result::Closed); }
    static void Describe(ComponentRecord<UIPerkPipoGachaResultPopupPresenter>& record);

private:
    void ShowRewards(const RewardGroup& rewards) const;
    void ShowRetry(const PerkPipoGachaResultContext& context) const;

    // Five of them. The middle one is for a Pipo that came alone.
    std::vector<Handle<UIPerkPipoGachaResultSlotPresenter>> _slots;
    Handle<Transform> _duplicateRewardRoot;
    // Stays hidden; ShowRewards shows a copy of it under _duplicateRewardRoot.
    Handle<Framework::UIContentsLoaderItemInfo> _rewardTemplate;
    Handle<Framework::UIPurchaseButtonElement> _purchaseButton;
    Handle<Framework::ShowTopCurrencyListBehaviour> _topCurrencyListBehaviour;
    const PerkPipoRichTable* _perkPipoRichTable = nullptr;
    const TextRepo* _textRepo = nullptr;
    Framework::IPopupExit* _popupExit = nullptr;
    Container* _container = nullptr;

    CompletionSource<Result> _tcs;
};

}
