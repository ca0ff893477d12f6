#pragma once

#include "Base/Types/TimeValues.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/Component.h"
#include "Features/BuildingDetail/Fwd.h"

namespace Nimb::Framework {
class UIElementPrice;
}

namespace Nimb::Game {

class BuildingConstructPriceChecker;
class UIBlockAmountContainPresenter;

// What there is to know of an attraction: what it consists of, since when it stands, and who stands in it.
class UIAttractionFactsPresenter : public Component {
public:
    void LoadContents(const SegmentRecord& segmentRecord, const AttractionInfoRecord& attractionInfoRecord);
    static void Describe(ComponentRecord<UIAttractionFactsPresenter>& record);

private:
    std::string FormatDate(UtcTime time) const;

    Handle<UIText> _sizeText, _constructionDateText, _lastEditDateText, _mannequinAmountText;
    // Not there when there is nothing to tell.
    Handle<SceneObject> _lastEditDate, _mannequinAmount;
    Handle<UIBlockAmountContainPresenter> _blockAmount;
    Handle<Framework::UIElementPrice> _price;
    const BuildingConstructPriceChecker* _buildingConstructPriceChecker = nullptr;
    const PipoMannequinRecordSet* _pipoMannequinRecordSet = nullptr;
    const TextRepo* _textRepo = nullptr;
};

}
