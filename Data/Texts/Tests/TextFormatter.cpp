/*
 * Checks how format keys are turned into values of objects that a container holds, and what is
 * written when an object or a key is missing.
 */
#include "Data/Texts/TextFormatter.h"

#include <gmock/gmock.h>

#include "Engine/Core/Log.h"
#include "Engine/Injection/Container.h"

namespace Nimb::Data {

TEST(TextFormatter, TakesValuesFromTheContainer) {
    struct User : INamedUser {
        using Interfaces = Types<INamedUser>;
        std::string GetName() const override { return "Bo"; }
    } user;
    struct Building : ILeveledBuilding {
        using Interfaces = Types<ILeveledBuilding>;
        Level GetLevel() const override { return Level(4); }
    } building;
    Container project;
    // The user is bound in the parent and the building in the panel, and both are found through
    // the panel.
    Container panel(&project);
    project.BindInterfacesSingle(user);

    std::string lines;
    const Log::Listener listener([&](const LogLine& line) { lines += line.Text; });
    const TextFormatter formatter;
    // No building is bound yet: the answer and the log both name the interface that is missing.
    EXPECT_THAT(formatter.TryResolve(panel, TextFormatKey::BuildingModel_Level),
                testing::HasSubstr("ILeveledBuilding"));
    EXPECT_THAT(lines, testing::HasSubstr("ILeveledBuilding"));

    panel.BindInterfacesSingle(building);
    const TextFormatKey keys[] = {TextFormatKey::UserData_Name, TextFormatKey::BuildingModel_Level,
                                  TextFormatKey::BuildingModel_NextLevel, TextFormatKey(9)};
    // Level 4 gives 5 as the next level. {4} has no key and stays as written, and key 9 is
    // answered by a message.
    EXPECT_EQ(R"(Bo: 4 > 5, Bo {4} "Undefined Key: 9")", formatter.Format(panel, "{0}: {1} > {2}, {0} {4} {3}", keys));
}

}
