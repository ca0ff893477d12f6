#pragma once

#include "Base/Types/PlayerKeys.h"
#include "Data/Tables/Table.h"
#include "Data/Tables/TableValidators.h"

namespace Nimb::Data {

struct ContentsGuidePageInfo {
    std::string ImageName;
    TextKey Desc;

    static void Describe(Record<ContentsGuidePageInfo>& record);
};

// Explains a feature in pictures.
struct ContentsGuideInfo {
    ContentsGuideKey Key;
    TextKey Title;
    std::vector<ContentsGuidePageInfo> Pages;

    static void Describe(Record<ContentsGuideInfo>& record);
};

class ContentsGuideTable : public SimpleKeyValueTable<ContentsGuideTable, ContentsGuideInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

// For rows that open a guide: no texts at all, or how the guide closes and its key.
class GuideContentsKeyValidator : public TableTypeValidator<std::vector<std::string>> {
public:
    std::string PassDesc() const override { return "유효한 ContentsGuideKey가 사용되었습니다."; }
    void ValidateTyped(const std::vector<std::string>& value, ICachedLoader& cachedLoader,
                       std::string_view json) const override;
};

}
