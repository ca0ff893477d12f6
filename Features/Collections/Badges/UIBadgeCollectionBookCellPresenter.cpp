/*
 * Turns one badge, or the lack of one, into what a cell displays. Init must come first, as
 * LoadContents asks the registry kept there for the new mark. Each later call of LoadContents or
 * LoadContents_Empty sets the whole look again through Show, so a cell can be reused for another
 * badge.
 */
#include "Features/Collections/Badges/UIBadgeCollectionBookCellPresenter.h"

#include "Data/Tables/Items/CollectibleTables.h"
#include "Framework/Looks/Images/UIElementImageAsync.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Game {

void UIBadgeCollectionBookCellPresenter::Init(const NewBadgeItemRegistry& newBadges,
                                              std::function<void(BadgeKey)> onClick) {
    // Only the address is kept, so the registry must outlive the cell.
    _newBadgeItemRegistry = &newBadges;
    _onClick = std::move(onClick);
}

void UIBadgeCollectionBookCellPresenter::LoadContents(const BadgeItemInfo& info, bool hasOwned) {
    _badge = info.Key;
    // Grade matters only for an owned badge: a Shine badge that is not owned still gets NotOwned.
    const State owned = info.Grade == BadgeGrade::Shine ? State::Shine : State::Common;
    Show(hasOwned ? owned : State::NotOwned, _newBadgeItemRegistry->Contains(info.Key));
    _icon->SetCataloguedSpriteAsync(info.Icon, Framework::Placeholder::Shown);
}

void UIBadgeCollectionBookCellPresenter::LoadContents_Empty() {
    // Without a key, HandleOnClick does nothing for an empty place.
    _badge.reset();
    Show(State::Empty, false);
}

void UIBadgeCollectionBookCellPresenter::Show(State state, bool isNew) {
    _simpleFSMController->SetStateWithoutTransition(static_cast<int>(state));
    _newDotGO->SetActive(isNew);
}

void UIBadgeCollectionBookCellPresenter::HandleOnClick() {
    if (_badge) _onClick(*_badge);
}

void UIBadgeCollectionBookCellPresenter::Describe(ComponentRecord<UIBadgeCollectionBookCellPresenter>& record) {
    using Self = UIBadgeCollectionBookCellPresenter;
    record.Fields<&Self::_simpleFSMController, &Self::_icon, &Self::_newDotGO>();
    record.Operations<&Self::HandleOnClick>();
}

namespace {
const RegisterComponent<UIBadgeCollectionBookCellPresenter> registeredUIBadgeCollectionBookCellPresenter;
}

}
