/*
 * Turns the rows of the player's own blueprints into list cells, one or two to a row. The base
 * class asks for rows, then for each row's template, then has the cell filled. _useHalf steers
 * both the pairing in MakeRows and the choice in TemplateOf, so the two must keep following the
 * same flag.
 */
#include "Features/CreatorStudio/Published/UIPublishedBlueprintListPresenter.h"

#include "Base/Scenes/SceneObjects.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Features/CreatorStudio/Published/UIPublishedBlueprintCellPresenter.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<UIPublishedBlueprintDoubleCellPresenter> registeredUIPublishedBlueprintDoubleCellPresenter;
const RegisterComponent<UIPublishedBlueprintListPresenter> registeredUIPublishedBlueprintListPresenter;
}

void UIPublishedBlueprintDoubleCellPresenter::LoadContents(const BlueprintListItem& row) {
    // Runs over the cell's presenters, not the row's blueprints: with two presenters and one
    // blueprint, the second is hidden. Each is also switched on again, since a reused cell may
    // have hidden it before.
    for (std::size_t i = 0; i < _presenters.size(); ++i) {
        const bool isUsed = i < row.All().size();
        SetGOActive(*_presenters[i], isUsed);
        if (isUsed) _presenters[i]->LoadContents(row.All()[i]);
    }
}

void UIPublishedBlueprintDoubleCellPresenter::Describe(
    ComponentRecord<UIPublishedBlueprintDoubleCellPresenter>& record) {
    record.Fields<&UIPublishedBlueprintDoubleCellPresenter::_presenters>();
}

BlueprintListItems UIPublishedBlueprintListPresenter::MakeRows(const SortedPublishedBlueprintListProvider& provider,
                                                               BlueprintListSortType sortType,
                                                               RewardsFirst rewardsFirst) {
    using Pairs = SortedPublishedBlueprintListProvider::Pairs;
    return provider.Get(sortType, _useHalf ? Pairs::Yes : Pairs::No, rewardsFirst);
}

int UIPublishedBlueprintListPresenter::TemplateOf(const BlueprintListItem& row) const {
    // The button size serves directly as the template's index, so the list's templates must stand
    // in the order of that enum. Without half cells, template 0 serves every row.
    return _useHalf ? static_cast<int>(row.ButtonSize) : 0;
}

void UIPublishedBlueprintListPresenter::LoadCell(const ListViewItem& cell, const BlueprintListItem& row) {
    // Every template needs this component at its root, even one that holds a single blueprint.
    cell.GetComponent<UIPublishedBlueprintDoubleCellPresenter>()->LoadContents(row);
}

void UIPublishedBlueprintListPresenter::Describe(ComponentRecord<UIPublishedBlueprintListPresenter>& record) {
    // Brings in the fields and injected services that the base class describes, which its methods
    // dereference unchecked.
    record.Extends<UIPublishedBlueprintListPresenterBase>();
    record.Fields<&UIPublishedBlueprintListPresenter::_useHalf>();
}

}
