/*
 * Fills a popup with one costume of a list and pages through the rest. LoadContents keeps the list
 * and shows the selected entry, and the page buttons call Show with the index before or after.
 * Show looks up the costume and its fashion part, then sets the part state, buttons, texts and
 * preview from them.
 */
#include "Features/Collections/Packages/UICostumeDetailPopupPresenter.h"

#include "Base/Interface/Texts.h"
#include "Base/Types/Value.h"
#include "Data/Tables/Items/CollectibleTables.h"
#include "Data/Tables/Pipos/PipoFashionPartType.h"
#include "Data/Tables/Pipos/PipoFashionTables.h"
#include "Data/Texts/TextRepo.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Looks/States/SimpleFSMController.h"
#include "Framework/Widgets/Previews/UIContentsLoaderCostume.h"

namespace Nimb::Game {

void UICostumeDetailPopupPresenter::LoadContents(std::vector<CostumeItemKey> costumes, int selected) {
    // The list must be in place before Show, which checks the index against it.
    _costumeItemList = std::move(costumes);
    Show(selected);
}

void UICostumeDetailPopupPresenter::Show(int index) {
    // A second finger may ask for more than there is.
    if (index < 0 || index >= std::ssize(_costumeItemList)) return;
    // Changed only after the check, so a refused index leaves the page and the next step from it
    // as they were. An empty list shows nothing.
    _selectedIndex = index;
    const CostumeItemInfo& costume = (*_costumeItemTable)[_costumeItemList[static_cast<std::size_t>(index)]];
    const PipoFashionPartType part = (*_fashionPartTable)[costume.FashionKey].Part;
    _partController->SetStateWithoutTransition(StateIndexFromPart(part));
    // Of three costumes, the first has only the next button, the second both and the third only
    // the previous one. A single costume has neither.
    _previousButtonGo->SetActive(index > 0);
    _nextButtonGo->SetActive(index + 1 < std::ssize(_costumeItemList));
    SetText(_nameText, (*_textRepo)[costume.Name]);
    SetText(_descText, (*_textRepo)[costume.Desc]);
    SetText(_howToGetText, (*_textRepo)[costume.HowToGetDesc]);
    SetText(_partTypeText, (*_textRepo)[Data::PipoFashionPartTypeExtension::ToTextKey(part)]);
    _contentsLoaderCostume->LoadContents(costume.Key);
}

// The numbers are the states of _partController and must match their order there. They are written
// out, so a change in the order of the enum doesn't shift them.
int UICostumeDetailPopupPresenter::StateIndexFromPart(PipoFashionPartType part) {
    switch (part) {
        using enum PipoFashionPartType;
        case Hair: return 0;
        case Top: return 1;
        case Bottom: return 2;
        case Coat: return 3;
        case AccFace: return 4;
        case AccBreast: return 5;
        case AccWaist: return 6;
        // A part without a state is an error and gets no substitute. A new part needs a case here
        // and a state in the controller.
        default: ThrowOutOfRange("part", static_cast<int>(part));
    }
}

void UICostumeDetailPopupPresenter::Describe(ComponentRecord<UICostumeDetailPopupPresenter>& record) {
    using Self = UICostumeDetailPopupPresenter;
    record.Fields<&Self::_contentsLoaderCostume, &Self::_partController, &Self::_nameText, &Self::_descText,
                  &Self::_howToGetText, &Self::_partTypeText, &Self::_previousButtonGo, &Self::_nextButtonGo>();
    record.Operations<&Self::OnClickPrevious, &Self::OnClickNext>();
    record.Injects<&Self::_costumeItemTable, &Self::_fashionPartTable, &Self::_textRepo>();
}

namespace {
const RegisterComponent<UICostumeDetailPopupPresenter> registeredUICostumeDetailPopupPresenter;
}

}
