/*
 * Declares the opener, which pushes the panel by its name, and the presenter that runs it. The
 * presenter keeps the buildings, their dots and the selected index, and reaches the stage through
 * the preview image. Its handles and injected pointers are filled from what Describe records, and
 * OnStart relies on them.
 */
#pragma once

#include "Features/BuildingCatalog/UIBuildingCatalogPanelPresenter.h"
#include "Features/CreatorStudio/Fwd.h"
#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewStage.h"
#include "Framework/Screens/Panels/PanelContext.h"
#include "Game/Openers/Blueprints.h"

namespace Nimb::Game {

class EmptyAttractionListLockBubblePresenter;
class EmptyAttractionListPreviewImage;

class EmptyAttractionCatalogPanelOpener : public Object, public IEmptyAttractionCatalogPanelOpener {
public:
    using Interfaces = Types<IEmptyAttractionCatalogPanelOpener>;
    explicit EmptyAttractionCatalogPanelOpener(Framework::PanelOpener& panelOpener) : _panelOpener(panelOpener) {}
    Task<SceneObject*> OpenAsync() override;

private:
    Framework::PanelOpener& _panelOpener;
};

// Where players choose a plot to build on without a blueprint. It shares its row and its card with the catalog.
class UIEmptyAttractionCatalogPanelPresenter : public Component,
                                               public Framework::IPanelRefresh,
                                               public Framework::IPanelFinalize {
public:
    void Construct(SignalBus& signals, DisplayRecordValue& display);
    void OnStart() override;
    // The handlers capture this, so they must not outlive the component.
    void OnDestroy() override { _subscriptions.Dispose(); }
    // The player may have climbed meanwhile.
    void Refresh() override;
    // He has seen them all.
    void OnFinalize() override;
    // Neither arrow checks the range. They rely on Select having hidden the one that would step
    // outside the list, where at() would throw.
    void OnClickLeft() { Choose(_selectedIndex - 1); }
    void OnClickRight() { Choose(_selectedIndex + 1); }
    static void Describe(ComponentRecord<UIEmptyAttractionCatalogPanelPresenter>& record);

private:
    using Move = EmptyAttractionListPreviewStage::Move;

    int FindFirst() const;
    void LoadPlots() const;
    void ShowWhatIsMissing(int index) const;
    void AddDots();
    // Also in the row.
    void Choose(int index);
    // Shows the building on stage and card and marks it as seen, but leaves the row alone.
    void Select(int index, Move move);

    Handle<EmptyAttractionListPreviewImage> _previewImage;
    Handle<UIBuildingCatalogThumbnailListPresenter> _thumbnailList;
    Handle<UIBuildingCatalogDetailPresenter> _detail;
    Handle<SceneObject> _leftButtonGo, _rightButtonGo;
    // Those of the other plots are copies.
    Handle<Toggle> _dot;
    Handle<EmptyAttractionListLockBubblePresenter> _lockOriginal;
    const UIBuildingCatalogPanelPresenter::Tables* _tables = nullptr;
    const UIBuildingCatalogPanelPresenter::Marks* _marks = nullptr;
    // Not const like its neighbours, because Refresh clears its cache.
    BuildingUnlockConditionSummaryRepo* _summaryRepo = nullptr;
    const CreatorGradeTable* _creatorGradeTable = nullptr;
    Container* _container = nullptr;

    // Filled once in OnStart. Its order is that of the plots and of _dots.
    std::vector<BuildingItem> _items;
    std::vector<Handle<Toggle>> _dots;
    // An index into _items, kept so that the arrows and Refresh know where to go on from.
    int _selectedIndex = 0;
    Subscriptions _subscriptions;
};

}
