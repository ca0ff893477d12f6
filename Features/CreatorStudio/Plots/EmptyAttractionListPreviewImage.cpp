/*
 * Turns a drag into a sideways move of the stage camera, and reports the index it came to when the
 * drag ends.
 */
#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewImage.h"

#include "Base/Scenes/GroundPoints.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Objects/ComponentRecord.h"

namespace Nimb::Game {

namespace {
const RegisterComponent<EmptyAttractionListPreviewImage> registeredEmptyAttractionListPreviewImage;
}

void EmptyAttractionListPreviewImage::OnDrag(PointerEventData& data) {
    const float way = ScreenVectorToWorldVector(*data.PressCamera(), data.Delta).x;
    // The camera moves against the finger, so the plots go with it. A way of 2 at the default
    // factor moves it by -0.3.
    _nearest = GetStage().HorizontalMoveCamera(-way * _dragFactor);
}

void EmptyAttractionListPreviewImage::OnEndDrag(PointerEventData&) { OnSelect(_nearest); }

void EmptyAttractionListPreviewImage::Describe(ComponentRecord<EmptyAttractionListPreviewImage>& record) {
    record.Extends<PreviewImage>();
    record.Fields<&EmptyAttractionListPreviewImage::_dragFactor>();
}

}
