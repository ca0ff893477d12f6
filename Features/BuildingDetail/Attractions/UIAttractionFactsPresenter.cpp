#include "Features/BuildingDetail/Attractions/UIAttractionFactsPresenter.h"

#include "Data/Texts/Keys/VillageTextKeys.h"
#include "Data/Texts/TextRepoUtils.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Framework/Widgets/Prices/UIElementPrice.h"
#include "Game/Previews/Blueprints/UIBlockAmountContainPresenter.h"
#include "Game/Rules/Construction/BuildingConstructPriceChecker.h"
#include "Model/Records/Buildings/AttractionRecords.h"
#include "Model/Records/Village/PipoMannequinRecords.h"

namespace Nimb::Game {

void UIAttractionFactsPresenter::LoadContents(const SegmentRecord& segmentRecord,
                                              const AttractionInfoRecord& attractionInfoRecord) {
    const StructureModel structure = segmentRecord.Structure.value_or(StructureModel());
    _sizeText->Text = segmentRecord.Size().ToDisplayString();
    _blockAmount->LoadContents(structure);
    _price->LoadContents(
        Price(_buildingConstructPriceChecker->CalculateBuildPrice(segmentRecord.BuildingKey, structure)),
        Framework::Affordable::Yes);

    _constructionDateText->Text = FormatDate(segmentRecord.RawConstructionCompleteTime);
    const std::optional<UtcTime> lastEdit = attractionInfoRecord.LastEditedTime;
    _lastEditDate->SetActive(lastEdit.has_value());
    if (lastEdit) _lastEditDateText->Text = FormatDate(*lastEdit);

    const PipoMannequinRecord* mannequins = _pipoMannequinRecordSet->TryGetValue(segmentRecord.Guid);
    _mannequinAmount->SetActive(mannequins && !mannequins->Placements.empty());
    if (mannequins) _mannequinAmountText->Text = std::to_string(mannequins->Placements.size());
}

std::string UIAttractionFactsPresenter::FormatDate(UtcTime time) const {
    const TextArgument date = time.ToLocalDateTime();
    // Otherwise it would be a text before its format is applied.
    return TextRepoUtils::Format(*_textRepo, AttractionTextKeys::DateFormat, std::span(&date, 1));
}

void UIAttractionFactsPresenter::Describe(ComponentRecord<UIAttractionFactsPresenter>& record) {
    using Self = UIAttractionFactsPresenter;
    record.Field<&Self::_sizeText>();
    record.Field<&Self::_constructionDateText>();
    record.Field<&Self::_lastEditDateText>();
    record.Field<&Self::_mannequinAmountText>();
    record.Field<&Self::_lastEditDate>();
    record.Field<&Self::_mannequinAmount>();
    record.Field<&Self::_blockAmount>();
    record.Field<&Self::_price>();
    record.Inject(&Self::_buildingConstructPriceChecker);
    record.Inject(&Self::_pipoMannequinRecordSet);
    record.Inject(&Self::_textRepo);
}

namespace {
const RegisterComponent<UIAttractionFactsPresenter> registeredUIAttractionFactsPresenter;
}

}
