#pragma once

#include "Engine/Core/Event.h"
#include "Features/CreatorStudio/Plots/EmptyAttractionListPreviewStage.h"
#include "Game/Previews/Stages/PreviewImage.h"

namespace Nimb::Game {

// Shows the plots. A finger moves them along.
class EmptyAttractionListPreviewImage : public PreviewImage {
public:
    EmptyAttractionListPreviewStage& GetStage() { return dynamic_cast<EmptyAttractionListPreviewStage&>(Stage()); }

    void OnDrag(PointerEventData& data) override;
    void OnEndDrag(PointerEventData& data) override;
    static void Describe(ComponentRecord<EmptyAttractionListPreviewImage>& record);

    // Where the finger has left it.
    Event<int> OnSelect;

private:
    const char* StageAddress() const override { return "EmptyAttractionListPreviewStage"; }

    // Metres for each unit of the interface, so that all screens move alike.
    float _dragFactor = 0.15f;
    int _nearest = 0;
};

}
