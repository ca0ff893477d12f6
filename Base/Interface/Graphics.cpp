/*
 * Finds the fill amount by the graphic's type at run time and returns a reference, through which
 * one function writes and the other reads. Null fails both casts and throws as well.
 */
#include "Base/Interface/Graphics.h"

#include "Engine/Interface/UIImage.h"

namespace Nimb::Base {

namespace {

float& FillAmountOf(Graphic* graphic) {
    if (auto* image = dynamic_cast<UIImage*>(graphic)) return image->FillAmount;
    if (auto* image = dynamic_cast<SlicedFilledImage*>(graphic)) return image->FillAmount;
    throw InvalidOperationException("Only images can be filled in part.");
}

}

void SetFillAmount(Graphic* graphic, float amount) { FillAmountOf(graphic) = amount; }
float GetFillAmount(Graphic* graphic) { return FillAmountOf(graphic); }

}
