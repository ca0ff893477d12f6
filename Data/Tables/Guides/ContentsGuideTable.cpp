/*
 * Describes guides with their pages, and checks the lists of texts by which other rows name a
 * guide.
 */
#include "Data/Tables/Guides/ContentsGuideTable.h"

#include <fmt/format.h>

namespace Nimb::Data {

void ContentsGuidePageInfo::Describe(Record<ContentsGuidePageInfo>& record) {
    using Self = ContentsGuidePageInfo;
    record.Field<&Self::ImageName>().With(TV::CataloguedSprite());
    record.Fields<&Self::Desc>();
}

void ContentsGuideInfo::Describe(Record<ContentsGuideInfo>& record) {
    using Self = ContentsGuideInfo;
    record.Field<&Self::Key>().With(TV::Key(), TV::Required());
    record.Fields<&Self::Title>();
    record.Field("Guide", &Self::Pages);
}

void GuideContentsKeyValidator::ValidateTyped(const std::vector<std::string>& value, ICachedLoader& cachedLoader,
                                              std::string_view) const {
    // Has to come before value[1] is read, since a list of one text has no second element.
    if (!value.empty() && value.size() != 2) {
        throw TableValidationException(
            fmt::format("배열의 길이는 0 (가이드 없음) 또는 2 (가이드 있음) 여야 합니다: {}", value.size()));
    }
    const auto& guides = cachedLoader.LoadTable<ContentsGuideTable>();
    // The second text is the key, and the first isn't looked at here. An empty list passes without
    // a lookup.
    if (!value.empty() && !guides.ContainsKey(ContentsGuideKey(value[1]))) {
        throw TableValidationException("존재하지 않는 ContentsGuideKey [" + value[1] + "] 가 사용되었습니다.");
    }
}

const RegisterTable<ContentsGuideTable> registeredContentsGuideTable("Guide_Contents");

}
