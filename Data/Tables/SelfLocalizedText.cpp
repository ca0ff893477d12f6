#include "Data/Tables/SelfLocalizedText.h"

#include "Engine/Records/Record.h"

namespace Nimb::Data {

void SelfLocalizedText::Describe(Record<SelfLocalizedText>& record) {
    record.Field("TextKey", &SelfLocalizedText::TextKey);
    record.Field("Languages", &SelfLocalizedText::Languages);
}

}
