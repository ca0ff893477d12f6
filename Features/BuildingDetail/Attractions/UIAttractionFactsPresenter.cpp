/*
 * Gathers the facts of one attraction from its segment, its info record and the set of mannequin
 * records, and spreads them over texts and child presenters. Nothing is kept between loads, so a
 * change in the records shows only after the next LoadContents.
 */
#include "Features/BuildingDetail/Attractions/UIAttractionFactsPresenter.h"

#include "Engine/Objects/ComponentRecord.h"
#include "Features/BuildingDetail/Attractions/UIAttractionEditTimeHistoryPresenter.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/PipoMannequinRecords.h"

namespace Nimb::Game {

void UIAttractionFactsPresenter::LoadContents(const SegmentRecord& segmentRecord,
                                              const AttractionInfoRecord& attractionInfoRecord) {
    // A segment without a structure counts as a default one, so the block amount and the price can
    // still be worked out.
    const StructureModel structure = segmentRecord.Structure.value_or(StructureModel());
    _sizeText->Text = segmentRecord.Size().ToDisplayString();
    _blockAmount->LoadContents(structure);
    // Calculated anew from the key and the structure. Affordable::Yes is fixed, so the price never
    // depends on what the player owns.
    _price->LoadContents(
        Price(_buildingConstructPriceChecker->CalculateBuildPrice(segmentRecord.BuildingKey, structure)),
        Framework::Affordable::Yes);

    _editTimeHistory->LoadContents(segmentRecord.RawConstructionCompleteTime, attractionInfoRecord.LastEditedTime);

    // Null when this segment has no record. A record without placements is possible too, and both
    // cases hide the amount.
    const PipoMannequinRecord* mannequins = _pipoMannequinRecordSet->TryGetValue(segmentRecord.Guid);
    _mannequinAmount->SetActive(mannequins && !mannequins->Placements.empty());
    // With three placements this reads "3"; with none it writes "0", which stays hidden.
    if (mannequins) _mannequinAmountText->Text = std::to_string(mannequins->Placements.size());
}

void UIAttractionFactsPresenter::Describe(ComponentRecord<UIAttractionFactsPresenter>& record) {
    using Self = UIAttractionFactsPresenter;
    record.Fields<&Self::_sizeText, &Self::_mannequinAmountText, &Self::_editTimeHistory, &Self::_mannequinAmount,
                  &Self::_blockAmount, &Self::_price>();
    record.Injects<&Self::_buildingConstructPriceChecker, &Self::_pipoMannequinRecordSet>();
}

namespace {
const RegisterComponent<UIAttractionFactsPresenter> registeredUIAttractionFactsPresenter;
}

}
