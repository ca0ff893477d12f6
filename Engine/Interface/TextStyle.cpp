#include "Engine/Interface/TextStyle.h"

#include "Engine/Records/Record.h"
#include "Engine/Records/ValueForms.h"

namespace Nimb::Engine {

void TextStyle::Describe(Record<TextStyle>& record) {
    record.Field<&TextStyle::Font>();
    record.Field<&TextStyle::FontSize>();
    record.Field<&TextStyle::IsBold>();
    record.Field<&TextStyle::LineSpacing>();
    record.Field<&TextStyle::Alignment>();
    record.Field<&TextStyle::Horizontal>();
    record.Field<&TextStyle::Vertical>();
    record.Field<&TextStyle::BestFit>();
    record.Field<&TextStyle::BestFitMinSize>();
    record.Field<&TextStyle::BestFitMaxSize>();
    record.Field<&TextStyle::RichText>();
}

}
