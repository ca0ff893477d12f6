/*
 * Declares the popup shown after a purchase and the answer it gives, which is awaited through
 * GetResultAsync and settled by the button or, failing that, by OnDestroy.
 */
#pragma once

#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Shop/Fwd.h"

namespace Nimb::Game {

class UICostumeShopPipoPresenter;

enum class CostumePurchaseCompletePopupResult { Close, GoToMypoCustomize };

// Shows the player in his new clothes, which he can go on to combine at home.
class UICostumeShopPurchaseCompletePopupPresenter : public Component {
public:
    void LoadContents();
    Task<CostumePurchaseCompletePopupResult> GetResultAsync() const { return _result.GetTask(); }

    void HandleOnClickGoToMypoCustomize();
    // Closing without a press gives Close, so the waiting purchase flow can go on; after a press
    // this has no effect.
    void OnDestroy() override { _result.TrySetResult(CostumePurchaseCompletePopupResult::Close); }
    static void Describe(ComponentRecord<UICostumeShopPurchaseCompletePopupPresenter>& record);

private:
    Handle<UICostumeShopPipoPresenter> _pipoPresenter;
    Framework::IPopupExit* _popupExit = nullptr;
    CompletionSource<CostumePurchaseCompletePopupResult> _result;
};

}
