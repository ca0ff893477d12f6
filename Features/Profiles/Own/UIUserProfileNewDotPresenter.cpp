/*
 * Shows one dot while at least one of two flags is set, for new card backgrounds or new clothes.
 * It follows both from OnStart until it is destroyed.
 */
#include "Features/Profiles/Own/UIUserProfileNewDotPresenter.h"

#include "Features/Profiles/Own/Card/NewProfileCardBackgroundRedDotFlag.h"
#include "Features/Profiles/Wardrobe/NewCostumeItemRedDotFlag.h"

namespace Nimb::Game {

void UIUserProfileNewDotPresenter::OnStart() {
    // The reported value is ignored: one flag turning false must not put out the dot while the
    // other is true, so Refresh reads both.
    _changes += _newProfileCardBackgroundRedDotFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    _changes += _newCostumeItemRedDotFlag->OnChange.Subscribe([this](bool) { Refresh(); });
    Refresh();
}

void UIUserProfileNewDotPresenter::Refresh() {
    _newDotGO->SetActive(_newProfileCardBackgroundRedDotFlag->Value() || _newCostumeItemRedDotFlag->Value());
}

void UIUserProfileNewDotPresenter::Describe(ComponentRecord<UIUserProfileNewDotPresenter>& record) {
    using Self = UIUserProfileNewDotPresenter;
    record.Fields<&Self::_newDotGO>();
    record.Injects<&Self::_newProfileCardBackgroundRedDotFlag, &Self::_newCostumeItemRedDotFlag>();
}

namespace {
const RegisterComponent<UIUserProfileNewDotPresenter> registeredUIUserProfileNewDotPresenter;
}

}
