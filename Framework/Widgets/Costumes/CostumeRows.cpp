/*
 * Fills the two kinds of rows in the list of costumes: a title with the name of a part, and a
 * group of cells with costumes. A group first sets its state controller to the number of costumes,
 * then loads its cells from the left and marks each as selected or focused. Init has to reach the
 * cells before their clicks can be heard.
 */
#include "Framework/Widgets/Costumes/CostumeRows.h"

#include <algorithm>

#include "Base/Interface/Texts.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/DefaultScreens/ScreenNotes.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Framework {

void UICostumePartTitlePresenter::LoadContents(PipoFashionPartType part) {
    SetText(_partTitleText, (*_textRepo)[PipoFashionPartTypeExtension::ToTextKey(part)]);
}

void UICostumePartTitlePresenter::Describe(ComponentRecord<UICostumePartTitlePresenter>& record) {
    using Self = UICostumePartTitlePresenter;
    record.Fields<&Self::_partTitleText>();
    record.Injects<&Self::_textRepo>();
}

void UICostumeItemGroupCellPresenter::Init(const std::function<void(CostumeItemKey)>& onClick) {
    for (const auto& cell : _costumeItemCellList) cell->Init(onClick);
}

void UICostumeItemGroupCellPresenter::LoadContents(const std::vector<CostumeItemKey>& keys,
                                                   const CostumeItemMarks& marks) {
    // The number of costumes is the state itself, so the controller needs a state for each count
    // from zero to a full row.
    _cellCountFSMController->SetStateWithoutTransition(static_cast<int>(keys.size()));
    _cells.clear();
    for (const CostumeItemKey key : keys) {
        // The number of cells filled so far is the index of the next one. More keys than cells
        // make at() throw.
        UICostumeItemCellPresenter& cell = *_costumeItemCellList.at(_cells.size());
        cell.LoadContents(key, marks.HairColor);
        cell.SetSelect(std::ranges::find(marks.Selected, key) != marks.Selected.end());
        // Without a focus the optional is empty and equals no key, so the frame goes off.
        cell.SetFocus(marks.Focus == key);
        _cells.emplace_back(key, cell);
    }
}

void UICostumeItemGroupCellPresenter::LoadContents_Empty() {
    _cellCountFSMController->SetStateWithoutTransition(0);
    // A row can be used again for other content, and a frame from before must not stay on.
    for (const auto& cell : _costumeItemCellList) cell->SetFocus(false);
}

void UICostumeItemGroupCellPresenter::Describe(ComponentRecord<UICostumeItemGroupCellPresenter>& record) {
    using Self = UICostumeItemGroupCellPresenter;
    record.Field<&Self::_costumeItemCellList>().With(ElementCount{4});
    record.Fields<&Self::_cellCountFSMController>();
}

namespace {
const RegisterComponent<UICostumePartTitlePresenter> registeredUICostumePartTitlePresenter;
const RegisterComponent<UICostumeItemGroupCellPresenter> registeredUICostumeItemGroupCellPresenter;
}

}
