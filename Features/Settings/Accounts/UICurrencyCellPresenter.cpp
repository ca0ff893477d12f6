/*
 * Fills a cell with the free and paid amounts of one currency from the wallet. The figures are
 * read each time the cell is enabled, so a change while it is in view shows only after it is
 * enabled again.
 */
#include "Features/Settings/Accounts/UICurrencyCellPresenter.h"

#include "Base/Types/CurrencyTypes.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Model/Records/Currencies/WalletRecord.h"

namespace Nimb::Game {

template <class Amount>
void UICurrencyCellPresenter::Show(const Amount& amount) {
    _freeText->Text = amount.Free.ToCommaString();
    _paidText->Text = amount.Paid.ToCommaString();
}

void UICurrencyCellPresenter::OnEnable() {
    switch (_currencyType) {
        case CurrencyType::GreenEssence: return Show(_walletRecord->GreenEssence);
        case CurrencyType::Crystal: return Show(_walletRecord->Crystal);
        case CurrencyType::BlockPiece: return Show(_walletRecord->BlockPiece);
        case CurrencyType::TourToken: return Show(_walletRecord->TourToken);
        case CurrencyType::CreatorCredit:
            // The wallet keeps this currency as one amount, so it is paired with a default one to
            // give Show the two halves it reads.
            return Show(SplitAmount<CreatorCredit>(_walletRecord->CreatorCredit, CreatorCredit()));
        // Other currencies leave both texts as they were.
        default: return;
    }
}

void UICurrencyCellPresenter::Describe(ComponentRecord<UICurrencyCellPresenter>& record) {
    using Self = UICurrencyCellPresenter;
    record.Fields<&Self::_currencyType, &Self::_freeText, &Self::_paidText>();
    record.Injects<&Self::_walletRecord>();
}

namespace {
const RegisterComponent<UICurrencyCellPresenter> registeredUICurrencyCellPresenter;
}

}
