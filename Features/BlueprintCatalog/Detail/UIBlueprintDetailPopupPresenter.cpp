#include "Features/BlueprintCatalog/Detail/UIBlueprintDetailPopupPresenter.h"

#include "Base/Interface/RectTransformUtils.h"
#include "Base/Interface/Texts.h"
#include "Data/Tables/Blocks/ReplacementBlockTable.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/BlueprintCatalog/BlueprintEventBus.h"
#include "Features/BlueprintCatalog/BlueprintPrices.h"
#include "Features/BlueprintCatalog/Detail/BlueprintDetailPopupOpener.h"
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

Task<> BlueprintDetailPopupOpener::OpenAsync(std::shared_ptr<BlueprintRecord> blueprint, UserInfoRecord originMaker,
                                             NameEditable nameEditable) {
    auto published = std::dynamic_pointer_cast<PublishedBlueprintRecord>(blueprint);
    if (!published) throw InvalidOperationException("적당한 도면 타입이 아닙니다.");
    auto* popup =
        co_await PopupViews::OpenAsync<UIBlueprintDetailPopupPresenter>(_popupOpener, "UIBlueprintDetailPopup");
    popup->LoadContents(std::move(published), std::move(originMaker), nameEditable);
}

void UIBlueprintDetailPopupPresenter::Construct(BlueprintEventBus& events, TransactionNotifier& notifier) {
    _subscriptions += events.OnRefresh.Subscribe([this](BlueprintGuid) { ShowChanges(); });
    _subscriptions += notifier.Subscribe<UpdateBlueprintNameCommand>([this](const UpdateBlueprintNameCommand& command) {
        if (command.BlueprintGuid == _blueprint->Guid) SetText(_blueprintNameText, command.Name);
    });
}

void UIBlueprintDetailPopupPresenter::LoadContents(std::shared_ptr<PublishedBlueprintRecord> blueprint,
                                                   UserInfoRecord originMaker, NameEditable nameEditable) {
    _blueprint = std::move(blueprint);
    _originMaker = std::move(originMaker);
    SetText(_blueprintNameText, _blueprint->Name);
    _nameChangeButton->SetActive(nameEditable == NameEditable::Yes);
    _shareButton->SetActive(_shareBlueprintPopupOpener && !_originMaker.Mid().IsNullOrEmpty());
    _topCurrencyList->SetActive(MakerOf() != Maker::Player);
    _blueprintType->SetStateWithoutTransition(static_cast<int>(MakerOf()));
    _views->SetStateWithoutTransition(static_cast<int>(View::Building));
    // Those of the game were never drawn by anybody.
    const bool hasTime = _blueprint->CreatedTime > UtcTime();
    SetText(_blueprintCreateTimeText, hasTime ? _blueprint->CreatedTime.ToLocalDateTime().ToString("yyyy.MM.dd") : "");
    ShowMaker();
    ShowStructure();
    ShowChanges();
}

UIBlueprintDetailPopupPresenter::Maker UIBlueprintDetailPopupPresenter::MakerOf() const {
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
    if (!structure) return;
    _structure = _services->ReplacementBlocks.CreateStructureWithOriginalBlocks(structure->StructureModel);
    _buildingPreview->LoadBlueprint(_structure, _blueprint->BuildingKey);
    _detailSummery->LoadContents(_structure, _blueprint->BuildingKey);
}

void UIBlueprintDetailPopupPresenter::ShowChanges() const {
    const bool isOnSale = _blueprint->State == BlueprintState::OnSale;
    const Maker maker = MakerOf();
    const auto purchase = !isOnSale                ? PurchaseButton::NotForSale
                          : maker == Maker::Player ? PurchaseButton::Own
                                                   : PurchaseButton::Buyable;
    const auto like = maker != Maker::OtherPlayer                                ? LikeButton::Hidden
                      : isOnSale && !_services->Likes.Contains(_blueprint->Guid) ? LikeButton::CanLike
                                                                                 : LikeButton::Done;
    _purchaseButton->SetStateWithoutTransition(static_cast<int>(purchase));
    _likeButton->SetStateWithoutTransition(static_cast<int>(like));
    _blueprintGrade->SetGrade(_blueprint->Grade);
    const auto structure = _services->Structures.TryGetStructure(*_blueprint);
    if (!structure) return;
    const Price price = PriceOf(*_blueprint, structure->Count(), _services->BlueprintSettings);
    using enum Framework::Affordable;
    _blockPiecePrice->LoadContents(price, WalletRecordUtils::CheckPrice(_services->Wallet, price) ? Yes : No);
}

void UIBlueprintDetailPopupPresenter::Refresh() {
    ShowChanges();
    if (_hasBlocks) _blockList->Refresh();
}

void UIBlueprintDetailPopupPresenter::Describe(ComponentRecord<UIBlueprintDetailPopupPresenter>& record) {
    using Self = UIBlueprintDetailPopupPresenter;
    record.Field<&Self::_views>();
    record.Field<&Self::_blueprintType>();
    record.Field<&Self::_purchaseButton>();
    record.Field<&Self::_likeButton>();
    record.Field<&Self::_ownerProfile>();
    record.Field<&Self::_creatorLicense>();
    record.Field<&Self::_hjwIcon>();
    record.Field<&Self::_blueprintNameText>();
    record.Field<&Self::_blueprintCreateTimeText>();
    record.Field<&Self::_blueprintGrade>();
    record.Field<&Self::_buildingPreview>();
    record.Field<&Self::_blockPiecePrice>();
    record.Field<&Self::_blockList>();
    record.Field<&Self::_interactionUserList>();
    record.Field<&Self::_detailSummery>();
    record.Field<&Self::_likeCountPresenter>();
    record.Field<&Self::_shareButton>();
    record.Field<&Self::_nameChangeButton>();
    record.Field<&Self::_topCurrencyList>();
    record.Field<&Self::_likeEffect>();
    record.Operation("HandleOnClickGoToBuildingPreview", &Self::HandleOnClickGoToBuildingPreview);
    record.Operation("HandleOnClickBlockList", &Self::HandleOnClickBlockList);
    record.Operation("HandleOnClickBuyerList", &Self::HandleOnClickBuyerList);
    record.Operation("HandleOnClickLike", &Self::HandleOnClickLike);
    record.Operation("HandleOnClickBuyBlueprint", &Self::HandleOnClickBuyBlueprint);
    record.Operation("HandleOnClickOriginMaker", &Self::HandleOnClickOriginMaker);
    record.Operation("HandleOnClickShare", &Self::HandleOnClickShare);
    record.Operation("HandleOnClickNameChange", &Self::HandleOnClickNameChange);
    record.Inject(&Self::_services);
    record.Inject(&Self::_shareBlueprintPopupOpener);
    record.Construct(&Self::Construct);
}

}
