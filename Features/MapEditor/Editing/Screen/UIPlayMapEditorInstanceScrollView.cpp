/*
 * Lists the instances of the current scene, sorted by stock, and keeps the marked row in step with
 * the selection in the world. Signals and scene changes make LoadContents build a sorted copy,
 * from which GetCell fills the rows. A tap travels from the cell by its key to OnClickItem, which
 * moves the camera and fires the selection signal; the mark itself is set only when that signal
 * comes back to MarkSelected. While the list is disabled it only remembers the selected key, and
 * OnEnable catches up on the rest.
 */
#include "Features/MapEditor/Editing/Screen/UIPlayMapEditorInstanceScrollView.h"

#include <algorithm>

#include "Base/Records/PlayMapPacked.h"
#include "Engine/Injection/SignalBus.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/MapEditor/Editing/Stocks/UIStockPreview.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceCollection.h"
#include "Features/MapEditor/Editing/Things/PlayMapInstanceEdited.h"
#include "Features/MapEditor/Rules/EditorSignals.h"
#include "Features/MapEditor/Rules/Scenes/PlaySceneEditedModel.h"
#include "Features/MultiPlay/Model/Maps/PlayMapEdited.h"
#include "World/Camera/Tweens/CameraArmTweens.h"

namespace Nimb::Game {

void UIPlayMapEditorInstanceItemCell::LoadContents(const IPlayStockEdited& stock,
                                                   const PlayPropInstancePacked& instance) {
    // The key is kept for the click, and replaced whenever the cell is filled for another
    // instance.
    _instance = instance.InstanceId;
    // The number stands directly before the stock's name: 3 and "Tree" give "3Tree".
    _name->Text = std::to_string(instance.Name) + stock.Name;
    _preview->LoadContents(stock);
}

void UIPlayMapEditorInstanceItemCell::Describe(ComponentRecord<UIPlayMapEditorInstanceItemCell>& record) {
    using Self = UIPlayMapEditorInstanceItemCell;
    record.Fields<&Self::_preview, &Self::_name, &Self::_selectedCover>();
    record.Operations<&Self::OnClickItem>();
}

void UIPlayMapEditorInstanceScrollView::OnStart() {
    _hasStarted = true;
    // The grid starts with no rows; LoadContents sets the real count.
    _loopListView2->Initialize(0, [this](GridView&, int index, int, int) { return GetCell(index); });
    SignalBus& signals = *_signalBus;
    const auto load = [this](const auto&) {
        // A list that is not shown skips the work, since OnEnable loads it anyway.
        if (IsActiveAndEnabled()) LoadContents();
    };
    _subscriptions += signals.Subscribe<AfterUpdateStockSignal>(load);
    _subscriptions += signals.Subscribe<AfterUpdateInstanceSignal>(load);
    _subscriptions += _sceneEditedModel->CurrentScene().SubscribeChanges(load);
    const auto select = [this](const auto& signal) { MarkSelected(signal.Instance->Instance->InstanceId); };
    _subscriptions += signals.Subscribe<SelectInstanceSignal>(select);
    _subscriptions += signals.Subscribe<CreateInstanceSignal>(select);
    _subscriptions += signals.Subscribe<UnSelectInstanceSignal>([this](const auto&) { MarkSelected({}); });
    LoadContents();
}

// Nothing was listed while nobody looked.
void UIPlayMapEditorInstanceScrollView::OnEnable() {
    // Enabling can come before OnStart, when the grid has not been initialized yet.
    if (_hasStarted) LoadContents();
}

void UIPlayMapEditorInstanceScrollView::LoadContents() {
    // This copies the list of shared pointers, so sorting leaves the scene's own order alone and
    // the records live as long as they are listed.
    _instanceDatas = _sceneEditedModel->CurrentScene().Get()->Instances;
    // Sorted by stock, then by instance: the pairs (2,7), (1,9), (2,3) become (1,9), (2,3), (2,7).
    std::ranges::sort(_instanceDatas, {}, [](const auto& instance) {
        return std::pair(instance->StockId.GetValue(), instance->InstanceId.GetValue());
    });
    _activeOnEmpty->SetActive(_instanceDatas.empty());
    _loopListView2->SetItemCount(static_cast<int>(_instanceDatas.size()), ListPosition::Kept);
    // The same count may stand for other records, so the shown rows are filled again as well.
    _loopListView2->RefreshAllShownItems();
}

ListViewItem* UIPlayMapEditorInstanceScrollView::GetCell(int index) {
    ListViewItem& item = _loopListView2->NewListViewItem();
    auto& cell = *item.GetComponent<UIPlayMapEditorInstanceItemCell>();
    // Subscribing sits behind InjectOnce, so that an item handed out again does not answer one tap
    // twice.
    if (item.InjectOnce(*_container)) {
        _subscriptions += cell.OnClickItemCallback.Subscribe([this](PlayInstanceKey key) { OnClickItem(key); });
    }
    const PlayPropInstancePacked& instance = *_instanceDatas.at(static_cast<std::size_t>(index));
    // The current scene has to hold the stock of each listed instance.
    cell.LoadContents(*_sceneEditedModel->CurrentScene().Get()->FindStock(instance.StockId), instance);
    cell.OnSelected(instance.InstanceId == _selectedInstanceID);
    return &item;
}

void UIPlayMapEditorInstanceScrollView::OnClickItem(PlayInstanceKey key) const {
    PlayMapInstanceEdited* instance = _instanceCollection->GetInstanceEdited(key);
    // A key without an object in the collection is ignored: no camera move and no signal.
    if (!instance) return;
    constexpr float duration = 0.3f;
    CameraArmTweenerUtils::TweenAsync(_cameraArmTweenerProvider->Get(), XZ(instance->GetTransform().Position()),
                                      duration);
    _signalBus->Fire(SelectInstanceSignal{instance});
}

void UIPlayMapEditorInstanceScrollView::MarkSelected(std::optional<PlayInstanceKey> key) {
    // Stored before the check below, so a disabled list shows the right mark when it is next
    // loaded.
    _selectedInstanceID = key;
    if (!IsActiveAndEnabled()) return;
    // The ids are wrapped in optionals to compare with the key. An empty key equals none of them,
    // so dropping the selection does not scroll the list.
    const auto found =
        std::ranges::find(_instanceDatas, key, [](const auto& one) { return std::optional(one->InstanceId); });
    if (found != _instanceDatas.end()) _loopListView2->MoveToItem(static_cast<int>(found - _instanceDatas.begin()));
    // Covers are set only in GetCell, so the old and the new row both need filling again.
    _loopListView2->RefreshAllShownItems();
}

void UIPlayMapEditorInstanceScrollView::Describe(ComponentRecord<UIPlayMapEditorInstanceScrollView>& record) {
    using Self = UIPlayMapEditorInstanceScrollView;
    record.Fields<&Self::_loopListView2, &Self::_activeOnEmpty>();
    record.Injects<&Self::_container, &Self::_sceneEditedModel, &Self::_instanceCollection,
                   &Self::_cameraArmTweenerProvider, &Self::_signalBus>();
}

namespace {
const RegisterComponent<UIPlayMapEditorInstanceItemCell> registeredUIPlayMapEditorInstanceItemCell;
const RegisterComponent<UIPlayMapEditorInstanceScrollView> registeredUIPlayMapEditorInstanceScrollView;
}

}
