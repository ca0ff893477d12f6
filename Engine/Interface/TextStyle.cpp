#include "Engine/Interface/TextStyle.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void TextStyle::Describe(Record<TextStyle>& record) {
    record.Field("Font", &TextStyle::Font);
    record.Field("FontSize", &TextStyle::FontSize);
    record.Field("IsBold", &TextStyle::IsBold);
    record.Field("LineSpacing", &TextStyle::LineSpacing);
    record.Field("Alignment", &TextStyle::Alignment);
    record.Field("Horizontal", &TextStyle::Horizontal);
    record.Field("Vertical", &TextStyle::Vertical);
    record.Field("BestFit", &TextStyle::BestFit);
    record.Field("BestFitMinSize", &TextStyle::BestFitMinSize);
    record.Field("BestFitMaxSize", &TextStyle::BestFitMaxSize);
    record.Field("RichText", &TextStyle::RichText);
}

}
