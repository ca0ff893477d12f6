#pragma once

#include <string>
#include <vector>

#include "Base/Types/AcquisitionGuide.h"
#include "Base/Types/PlayerKeys.h"
#include "Base/Types/ProgressKeys.h"
#include "Base/Types/TimeValues.h"
#include "Data/Tables/SelfLocalizedText.h"
#include "Engine/Core/Guid.h"
#include "Model/Records/Fwd.h"

namespace Nimb::Data {

enum class CategoryButtonSize;

}

// The blueprint magazine has categories that the server makes up.
namespace Nimb::Model {

enum class CustomMagazineCategoryType { Default, HeadText, HeadTextWithProfile, BlueprintText, HeadTextWithSeason };

struct CustomMagazineCategoryInfoRecord {
    Guid CategoryGuid;
    int Version = 0;
    int SortOrder = 0;
    // Of blueprints.
    int Count = 0;
    // When it is on show.
    UtcTime StartDateMilliSec, EndDateMilliSec;
    CustomMagazineCategoryType Type = CustomMagazineCategoryType::Default;
    CategoryButtonSize ButtonSize{};
    std::string ButtonImageUrl;
    SelfLocalizedText CategoryTitle, CategoryDescription;
    std::string HeaderImageUrl;
    SelfLocalizedText HeaderTitle, HeaderDescription;
    // The creator who is shown with it.
    Mid MidForProfile;
    Base::SeasonKey SeasonKey;
    Base::AcquisitionGuide AcquisitionGuide;

    // Throws a FormatException for a broken GUID or text.
    explicit CustomMagazineCategoryInfoRecord(const Protocol::ProtoCustomMagazineCategoryInfo& info);

    // Newer types and sizes than this client knows are shown as the usual ones.
    static CustomMagazineCategoryType ConvertToType(int type);
    static CategoryButtonSize ConvertToButtonSize(int size);
};

// Empty until the server was asked for them.
class CustomMagazineCategoryListRecord {
public:
    void SetInfos(std::vector<CustomMagazineCategoryInfoRecord> infos) { _infos = std::move(infos); }
    auto begin() const { return _infos.begin(); }
    auto end() const { return _infos.end(); }

private:
    std::vector<CustomMagazineCategoryInfoRecord> _infos;
};

}
