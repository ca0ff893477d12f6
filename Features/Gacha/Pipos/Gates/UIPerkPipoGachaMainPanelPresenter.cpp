/*
 * Joins a list of open gates to the large display of the selected one. LoadContents takes a fresh
 * list from PipoGates, settles the selected index, refreshes the cells and passes the gate on to
 * the display. From then on a click on a cell goes through Select, and the end of a showing
 * reloads everything if the gate is still open. The cells, the display and the selection all go by
 * positions in _validGateList, so the list and _selectedIndex have to change together.
 */
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaMainPanelPresenter.h"

#include <algorithm>

#include "Base/Types/DebugLogger.h"
#include "Data/Tables/Seasons/SeasonTables.h"
#include "Engine/Animation/Animator.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Platform/Device.h"
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaBannerCell.h"
#include "Features/Gacha/Pipos/Gates/UIPerkPipoGachaDisplayPresenter.h"
#include "Model/Events/GameEventBus.h"
#include "Model/Events/VariousUrlCollectionConfig.h"

namespace Nimb::Game {

namespace {
constexpr DebugLogger gatePanelLogger("UIPerkPipoGachaMainPanelPresenter");
}

void UIPerkPipoGachaMainPanelPresenter::OnAwake() {
    _gameEvents->OnOpenPipoGachaMainPanel();
    // The list starts with no items, as no gates have been fetched yet. LoadContents sets the real
    // count later, and cells are then asked for through this callback.
    _bannerList->Initialize(0, [this](ListView&, int index) { return OnGetItemByIndex(index); });
    _playing = _displayPresenter->OnPlayingStateChanged.Subscribe(
        [this](bool playing) { HandleOnPlayingStateChanged(playing); });
}

void UIPerkPipoGachaMainPanelPresenter::OnDestroy() {
    // The callback captures this, so the subscription has to end with the component.
    _playing.Dispose();
    _gameEvents->OnClosePipoGachaMainPanel();
}

void UIPerkPipoGachaMainPanelPresenter::LoadContents(const std::optional<PipoGachaGateKey>& initialGateKey) {
    _validGateList = _gates->List();
    // The first draw is looked for only when no key is given. A given key that is not in the list
    // yields -1, which the next line turns into 0.
    const int wanted = initialGateKey ? IndexOf(*initialGateKey) : FindFirstDraw();
    _selectedIndex = std::max(wanted, 0);
    _bannerList->SetItemCount(static_cast<int>(_validGateList.size()), ListPosition::Kept);
    _bannerList->RefreshAllShownItems();
    // With no gates the index 0 points at nothing, so the display must not be loaded.
    if (_validGateList.empty()) return;
    _displayPresenter->LoadContents(_validGateList[static_cast<std::size_t>(_selectedIndex)], _selectedIndex);
}

int UIPerkPipoGachaMainPanelPresenter::IndexOf(const PipoGachaGateKey& gate) const {
    const auto found = std::ranges::find(_validGateList, gate, [](const PipoGate& open) { return open.Info.Key; });
    return found == _validGateList.end() ? -1 : static_cast<int>(found - _validGateList.begin());
}

int UIPerkPipoGachaMainPanelPresenter::FindFirstDraw() const {
    const auto found =
        std::ranges::find_if(_validGateList, [](const PipoGate& gate) { return gate.Tutorial.has_value(); });
    return found == _validGateList.end() ? -1 : static_cast<int>(found - _validGateList.begin());
}

void UIPerkPipoGachaMainPanelPresenter::Select(PipoGachaGateKey gate) {
    const int index = IndexOf(gate);
    // Nothing happens for a gate that is not in the list or is already selected, so the display
    // does not start over.
    if (index < 0 || index == _selectedIndex) return;
    // The index moves before any cell is reloaded, because Load compares against it. Going from 0
    // to 2, cell 0 is then drawn as Other and cell 2 as Selected, and no further cell needs a
    // reload.
    const int previous = std::exchange(_selectedIndex, index);
    _displayPresenter->LoadContents(_validGateList[static_cast<std::size_t>(index)], index);
    ReloadCellContents(previous);
    ReloadCellContents(index);
}

// The first draw is there only once. A gate that has closed meanwhile stays in sight, or the next draw would be paid at
// another one.
void UIPerkPipoGachaMainPanelPresenter::HandleOnPlayingStateChanged(bool playing) {
    _panelAnimator->SetBool(_parameter, playing);
    if (playing || _validGateList.empty()) return;
    // The key is carried over and not the index, since positions can shift in the new list. If an
    // earlier gate has closed, the gate at 2 is now at 1.
    const PipoGachaGateKey selected = _validGateList[static_cast<std::size_t>(_selectedIndex)].Info.Key;
    if (_gates->IsOpen(selected)) LoadContents(selected);
}

ListViewItem* UIPerkPipoGachaMainPanelPresenter::OnGetItemByIndex(int index) {
    // Also covers an index from before the list became shorter. The signed size keeps the
    // comparison with a negative index correct.
    if (index < 0 || index >= std::ssize(_validGateList)) return nullptr;
    const bool isSeason = _validGateList[static_cast<std::size_t>(index)].Info.SeasonKey.has_value();
    ListViewItem& item = _bannerList->NewListViewItem(isSeason ? 1 : 0);
    auto& cell = *item.GetComponent<UIPerkPipoGachaBannerCell>();
    // The click callback is set only when InjectOnce reports true, so an item that comes back does
    // not get it again. Its contents are loaded every time.
    if (item.InjectOnce(*_container)) cell.Init([this](PipoGachaGateKey gate) { Select(gate); });
    Load(cell, index);
    return &item;
}

void UIPerkPipoGachaMainPanelPresenter::ReloadCellContents(int index) {
    // A cell that is not shown needs no reload here, as OnGetItemByIndex loads it with the current
    // selection when it is asked for.
    if (const ListViewItem* item = _bannerList->FindShownItem(index)) {
        Load(*item->GetComponent<UIPerkPipoGachaBannerCell>(), index);
    }
}

void UIPerkPipoGachaMainPanelPresenter::Load(UIPerkPipoGachaBannerCell& cell, int index) const {
    using Choice = UIPerkPipoGachaBannerCell::Choice;
    const PipoGachaGateInfo& gate = _validGateList[static_cast<std::size_t>(index)].Info;
    // A gate without a season passes null in place of the season's data.
    cell.LoadContents(gate, gate.SeasonKey ? _seasonTable->TryGetValue(*gate.SeasonKey) : nullptr, index,
                      index == _selectedIndex ? Choice::Selected : Choice::Other);
}

void UIPerkPipoGachaMainPanelPresenter::HandleOnMoveToGachaProbability() {
    const std::string url = _variousUrlCollectionConfig->GachaProbability.Get();
    // An empty address is logged and no page is opened.
    if (url.empty()) return gatePanelLogger.Error("피포 확률표 URL이 비어있습니다.");
    OpenUrl(url);
}

void UIPerkPipoGachaMainPanelPresenter::Describe(ComponentRecord<UIPerkPipoGachaMainPanelPresenter>& record) {
    using Self = UIPerkPipoGachaMainPanelPresenter;
    record.Fields<&Self::_bannerList, &Self::_displayPresenter, &Self::_panelAnimator, &Self::_parameter>();
    record.Injects<&Self::_gates, &Self::_seasonTable, &Self::_variousUrlCollectionConfig, &Self::_gameEvents,
                   &Self::_container>();
    record.Operations<&Self::HandleOnMoveToGachaProbability>();
}

namespace {
const RegisterComponent<UIPerkPipoGachaMainPanelPresenter> registeredUIPerkPipoGachaMainPanelPresenter;
}

}
