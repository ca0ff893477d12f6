#include "Features/PlaySquare/OwnMaps/UIMyPlayMapListPresenter.h"

#include "Data/Tables/Settings/MultiPlaySettings.h"
#include "Engine/Assets/TextureDownload.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Objects/Templates.h"
#include "Engine/Tasks/IfAlive.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Quests/Conditions/AccountPlayConditionCheckerUtils.h"
#include "Game/Rules/Payments/EnoughChecker.h"
#include "Model/Transactions/Commands/PlayMapCommands.h"
#include "Model/Transactions/TransactionNotifier.h"

namespace Nimb::Game {

void UIMyPlayMapCell::LoadContents(const MyPlayMapItem& item) {
    _fsmController->SetStateWithoutTransition(static_cast<int>(item.State));
    _name->Text = item.Map ? item.Map->MapName : "";
    const std::string url = item.Map ? item.Map->ImageUrl : "";
    if (std::exchange(_url, url) == url) return;
    _image->Owner().SetActive(false);
    if (!url.empty()) LoadPictureAsync(url);
}

Task<> UIMyPlayMapCell::LoadPictureAsync(std::string url) {
    TextureDownload download = co_await IfAlive(*this, DownloadTextureAsync(url));
    // The cell may show another map by now.
    if (_url != url || !download.Texture) co_return;
    _picture = std::move(download.Texture);
    _image->Texture = _picture.get();
    _image->Owner().SetActive(true);
}

void UIMyPlayMapCell::ShowPrice(const Price& price, bool isEnough) const {
    _price->LoadContents(price, isEnough ? Framework::Affordable::Yes : Framework::Affordable::No);
}

void UIMyPlayMapCell::Describe(ComponentRecord<UIMyPlayMapCell>& record) {
    using Self = UIMyPlayMapCell;
    record.Fields<&Self::_fsmController, &Self::_name, &Self::_image, &Self::_price>();
    record.Operations<&Self::HandleOnClick, &Self::HandleOnClickDelete>();
}

void UIMyPlayMapListPresenter::OnStart() {
    _listView->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    const auto load = [this] { LoadContents(); };
    _subscriptions += _transactionNotifier->Subscribe<Model::PublishPlayMapCommand>(load);
    _subscriptions += _transactionNotifier->Subscribe<Model::IncreasePlayMapUnlockSlotCountCommand>(load);
    _subscriptions += _transactionNotifier->Subscribe<Model::DeletePlayMapCommand>(load);
    LoadContents();
}

void UIMyPlayMapListPresenter::LoadContents() {
    _items = _servant->BuildItems();
    _listView->SetItemCount(static_cast<int>(_items.size()), ListPosition::Kept);
    _listView->RefreshAllShownItems();
    const auto [owned, total] = _servant->GetSlotCount();
    _slotCountText->Text = std::to_string(owned) + "/" + std::to_string(total);
}

ListViewItem* UIMyPlayMapListPresenter::GetCell(int index) {
    ListViewItem& shown = _listView->NewListViewItem();
    if (!std::exchange(shown.IsInitialized, true)) Inject(shown.Owner(), *_container);
    auto& cell = *shown.GetComponent<UIMyPlayMapCell>();
    const MyPlayMapItem& item = _items.at(static_cast<std::size_t>(index));
    cell.OnClick = [=, this] { HandleOnClick(item); };
    cell.OnClickDelete = [=, this] { _flow.Run([&] { return _servant->DeletePlayMapAsync(item.Map); }); };
    cell.LoadContents(item);
    const auto price = _servant->TryGetUnlockPrice();
    if (item.State == PlayMapCellState::Locked && price) cell.ShowPrice(*price, _enoughChecker->Check(*price));
    return &shown;
}

void UIMyPlayMapListPresenter::HandleOnClick(const MyPlayMapItem& item) {
    if (item.State == PlayMapCellState::Editing) _servant->ContinueEdit(*item.Map);
    if (item.State == PlayMapCellState::Empty) _servant->CreatePlayMap();
    if (item.State == PlayMapCellState::Locked) _flow.Run([this] { return _servant->UnlockCellAsync(); });
}

void UIMyPlayMapListPresenter::Describe(ComponentRecord<UIMyPlayMapListPresenter>& record) {
    using Self = UIMyPlayMapListPresenter;
    record.Fields<&Self::_listView, &Self::_slotCountText>();
    record.Injects<&Self::_container, &Self::_servant, &Self::_transactionNotifier, &Self::_enoughChecker>();
}

void UIMyPlayMapButtonPresenter::OnStart() {
    Owner().SetActive(AccountPlayConditionCheckerUtils::All(*_accountConditionChecker,
                                                            _multiPlaySettings->PlayMapCreateUserCondition));
}

void UIMyPlayMapButtonPresenter::HandleOnClick() {
    _flow.Run([this] { return _servant->OpenAsync(); });
}

void UIMyPlayMapButtonPresenter::Describe(ComponentRecord<UIMyPlayMapButtonPresenter>& record) {
    using Self = UIMyPlayMapButtonPresenter;
    record.Injects<&Self::_servant, &Self::_multiPlaySettings, &Self::_accountConditionChecker>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIMyPlayMapCell> registeredUIMyPlayMapCell;
const RegisterComponent<UIMyPlayMapListPresenter> registeredUIMyPlayMapListPresenter;
const RegisterComponent<UIMyPlayMapButtonPresenter> registeredUIMyPlayMapButtonPresenter;
}

}
