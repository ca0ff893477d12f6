/*
 * Names the fields of a text style to its record by member pointers; a new field stays unknown to
 * the record until added here.
 */
#include "Engine/Interface/TextStyle.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void TextStyle::Describe(Record<TextStyle>& record) {
    using Self = TextStyle;
    record.Fields<&Self::Font, &Self::FontSize, &Self::IsBold, &Self::LineSpacing, &Self::Alignment, &Self::Horizontal,
                  &Self::Vertical, &Self::BestFit, &Self::BestFitMinSize, &Self::BestFitMaxSize, &Self::RichText>();
}

}
