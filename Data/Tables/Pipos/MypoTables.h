#pragma once

#include "Base/Records/PipoAppearance.h"
#include "Data/Tables/Pipos/PoseInfo.h"
#include "Data/Tables/Table.h"

// The Mypo is the player's own Pipo.
namespace Nimb::Data {

struct MypoAnimationInfo {
    struct UsedInInfo {
        bool MultiPlay = false, CityTour = false;

        static void Describe(Record<UsedInInfo>& record);
    };

    MypoAnimationKey Key;
    std::string Animation, Icon;
    UsedInInfo UsedIn;
    bool Unlockable = false;

    static void Describe(Record<MypoAnimationInfo>& record);
};

class MypoAnimationTable : public DictionaryTable<MypoAnimationTable, MypoAnimationInfo> {
public:
    explicit MypoAnimationTable(std::vector<MypoAnimationInfo> rows);

    // What players can unlock for play maps and for tours.
    const std::vector<const MypoAnimationInfo*>& MultiPlayAnimations() const { return _multiPlayAnimations; }
    const std::vector<const MypoAnimationInfo*>& CityTourAnimations() const { return _cityTourAnimations; }
    static MypoAnimationInfo CreateErrorInfo(MypoAnimationKey key);

private:
    std::vector<const MypoAnimationInfo*> _multiPlayAnimations, _cityTourAnimations;
};

// Looks that new players choose from.
struct MypoPresetInfo {
    MypoPresetKey Key;
    PipoCostumeAppearance Appearance;

    static void Describe(Record<MypoPresetInfo>& record);
};

class MypoPresetTable : public SimpleKeyValueTable<MypoPresetTable, MypoPresetInfo> {
public:
    using SimpleKeyValueTable::SimpleKeyValueTable;
};

struct MypoSettings {
    PipoAppearance DefaultAppearance;
    std::vector<PoseInfo> TourPose;
    // Of the Pipos that show a single costume.
    PipoFashionKey DefaultCostumeSkinColorKey;
    // Played in turn when a preset is picked.
    std::vector<std::string> FirstMypoPresetAnimation;

    static void Describe(Record<MypoSettings>& record);
};

}
