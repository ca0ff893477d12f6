/*
 * Fills the blueprint detail popup and keeps it up to date. LoadContents sets what stays fixed,
 * such as maker, date and preview, and ends with ShowChanges for what may change: buttons, grade
 * and prices. ShowChanges runs again on Refresh, on an event from the blueprint bus and after a
 * like. It reads ownership, sale state and likes afresh each time, so no copy of them has to be
 * kept in step.
 */
#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailPopupPresenter.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupServant.h"
#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailSummeryPresenter.h"
#include "Framework/Widgets/Elements/Badges.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Flows/PopupViews.h"
#include "Game/Previews/Blueprints/InteractionCounts.h"
#include "Game/Previews/Blueprints/UIBlueprintGrade.h"
#include "Game/Previews/Buildings/BuildingPreviewImage.h"
#include "Game/Previews/Lists/UIBlockListPresenter.h"
#include "Model/Records/Blueprints/BlueprintRecord.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Currencies/WalletRecord.h"
#include "Model/Transactions/Commands/BlueprintCommands.h"
#include "Model/Transactions/TransactionNotifier.h"
#include "Network/World/StructureModelRecordRepo.h"

namespace Nimb::Game {

void UIBlueprintDetailPopupPresenter::Construct(BlueprintEventBus& events, TransactionNotifier& notifier) {
    // The guid is ignored: an event about another blueprint merely draws the same things again,
    // since ShowChanges reads from _blueprint.
    _subscriptions += events.OnRefresh.Subscribe([this](BlueprintGuid) { ShowChanges(); });
    _subscriptions += notifier.Subscribe<UpdateBlueprintNameCommand>([this](const UpdateBlueprintNameCommand& command) {
        // The command may be about another blueprint, whose name must not land in this title.
        if (command.BlueprintGuid == _blueprint->Guid) SetText(_blueprintNameText, command.Name);
    });
}

void UIBlueprintDetailPopupPresenter::LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint,
                                                   UserInfoRecord originMaker, NameEditable nameEditable) {
    _blueprint = std::move(blueprint);
    _originMaker = std::move(originMaker);
    SetText(_blueprintNameText, _blueprint->Name);
    _nameChangeButton->SetActive(nameEditable == NameEditable::Yes);
    // HandleOnClickShare counts on the opener being there, so the button is hidden without one. It
    // is hidden as well when the maker has no Mid.
    _shareButton->SetActive(_shareBlueprintPopupOpener && !_originMaker.Mid().IsNullOrEmpty());
    // The currencies are of use only to someone who might buy, so they are hidden for the player's
    // own blueprint.
    _topCurrencyList->SetActive(MakerOf() != Maker::Player);
    _blueprintType->SetStateWithoutTransition(static_cast<int>(MakerOf()));
    _views->SetStateWithoutTransition(static_cast<int>(View::Building));
    // Those of the game were never drawn by anybody.
    const bool hasTime = _blueprint->CreatedTime > UtcTime();
    // A creation time that is not later than a default UtcTime leaves the text empty; otherwise
    // the date is shown in local time.
    SetText(_blueprintCreateTimeText, hasTime ? _blueprint->CreatedTime.ToLocalDateTime().ToString("yyyy.MM.dd") : "");
    ShowMaker();
    // Has to come before ShowChanges: it makes the summary work out the construction price that
    // ShowChanges then has drawn.
    ShowStructure();
    ShowChanges();
}

UIBlueprintDetailPopupPresenter::Maker UIBlueprintDetailPopupPresenter::MakerOf() const {
    // Presets are sorted out first, so ownership is only asked about blueprints made by players.
    if (_blueprint->Type() == BlueprintType::Preset) return Maker::Game;
    return _services->Servant.IsOwned(*_blueprint) ? Maker::Player : Maker::OtherPlayer;
}

void UIBlueprintDetailPopupPresenter::ShowMaker() const {
    const auto* preset = dynamic_cast<const PresetBlueprintRecord*>(_blueprint.get());
    _ownerProfile->SetStateWithoutTransition(preset != nullptr);
    if (preset) {
        _hjwIcon->LoadContents(preset->BlueprintSource);
        _likeCountPresenter->ForceSet(_blueprint->LikeCount);
    } else {
        _creatorLicense->LoadContents(_originMaker);
        _likeCountPresenter->LoadContents(_blueprint->Guid, _blueprint->LikeCount);
    }
}

void UIBlueprintDetailPopupPresenter::ShowStructure() {
    const auto structure = _services->Structures.TryGetStructure(*_blueprint);
    // Without a structure, the preview, the summary and _structure stay as they are.
    if (!structure) return;
    // Kept in a member because the block list is filled from it only later, when the player first
    // opens it.
    _structure = _services->ReplacementBlocks.CreateStructureWithOriginalBlocks(structure->StructureModel);
    _buildingPreview->LoadBlueprint(_structure, _blueprint->BuildingKey);
    _detailSummery->LoadContents(_structure, _blueprint->BuildingKey);
}

void UIBlueprintDetailPopupPresenter::ShowChanges() const {
    const bool isOnSale = _blueprint->State == BlueprintState::OnSale;
    const Maker maker = MakerOf();
    // The sale state goes before ownership: the player's own blueprint gives Own while it is on
    // sale, but NotForSale once it is not.
    const auto purchase = !isOnSale                ? PurchaseButton::NotForSale
                          : maker == Maker::Player ? PurchaseButton::Own
                                                   : PurchaseButton::Buyable;
    // Only another player's blueprint has a like button. On sale and not yet in Likes gives
    // CanLike; either a like already given or a blueprint no longer on sale gives Done.
    const auto like = maker != Maker::OtherPlayer                                ? LikeButton::Hidden
                      : isOnSale && !_services->Likes.Contains(_blueprint->Guid) ? LikeButton::CanLike
                                                                                 : LikeButton::Done;
    _purchaseButton->SetStateWithoutTransition(static_cast<int>(purchase));
    _likeButton->SetStateWithoutTransition(static_cast<int>(like));
    _blueprintGrade->SetGrade(_blueprint->Grade);
    const auto structure = _services->Structures.TryGetStructure(*_blueprint);
    // The buttons and the grade are already set at this point, so they are up to date even when
    // there is no structure to price.
    if (!structure) return;
    // The price goes by the count of the structure as the repository gives it, not by _structure
    // with its original blocks.
    const BlockPiece price = PriceOf(*_blueprint, structure->Count(), _services->BlueprintSettings);
    using enum Framework::Affordable;
    _blockPiecePrice->LoadContents(price, WalletRecordUtils::CheckPrice(_services->Wallet, price) ? Yes : No);
    // With nothing to buy, zero is passed, so the wallet only has to cover the construction
    // itself.
    _detailSummery->ShowConstructionPrice(purchase == PurchaseButton::Buyable ? price : BlockPiece::Zero);
}

void UIBlueprintDetailPopupPresenter::Refresh() {
    ShowChanges();
    // A list that has never been shown has nothing to refresh, and is filled from _structure when
    // it is first opened.
    if (_hasBlocks) _blockList->Refresh();
}

// A new handle, click handler or injected pointer has to be added here as well as in the header,
// since nothing else in this class fills or binds them.
void UIBlueprintDetailPopupPresenter::Describe(ComponentRecord<UIBlueprintDetailPopupPresenter>& record) {
    using Self = UIBlueprintDetailPopupPresenter;
    record
        .Fields<&Self::_views, &Self::_blueprintType, &Self::_purchaseButton, &Self::_likeButton, &Self::_ownerProfile,
                &Self::_creatorLicense, &Self::_hjwIcon, &Self::_blueprintNameText, &Self::_blueprintCreateTimeText,
                &Self::_blueprintGrade, &Self::_buildingPreview, &Self::_blockPiecePrice, &Self::_blockList,
                &Self::_interactionUserList, &Self::_detailSummery, &Self::_likeCountPresenter, &Self::_shareButton,
                &Self::_nameChangeButton, &Self::_topCurrencyList, &Self::_likeEffect>();
    record.Operations<&Self::HandleOnClickGoToBuildingPreview, &Self::HandleOnClickBlockList,
                      &Self::HandleOnClickBuyerList, &Self::HandleOnClickLike, &Self::HandleOnClickBuyBlueprint,
                      &Self::HandleOnClickOriginMaker, &Self::HandleOnClickShare, &Self::HandleOnClickNameChange>();
    record.Injects<&Self::_services, &Self::_shareBlueprintPopupOpener>();
    record.Construct(&Self::Construct);
}

}
