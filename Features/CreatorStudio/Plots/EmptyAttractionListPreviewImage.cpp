#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewImage.h"

#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<EmptyAttractionListPreviewImage> registeredEmptyAttractionListPreviewImage;
}

void EmptyAttractionListPreviewImage::OnDrag(PointerEventData& data) {
    _nearest = GetStage().HorizontalMoveCamera(-data.Delta.x * _dragFactor);
}

void EmptyAttractionListPreviewImage::OnEndDrag(PointerEventData&) { OnSelect(_nearest); }

void EmptyAttractionListPreviewImage::Describe(ComponentRecord<EmptyAttractionListPreviewImage>& record) {
    record.Extends<PreviewImage>();
    record.Field<&EmptyAttractionListPreviewImage::_dragFactor>();
}

}
