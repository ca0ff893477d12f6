/*
 * Checks how rows of camera settings and game modes become values that can be looked up by key.
 * JSON text is parsed into tables, the raw camera rows are joined with distance limits fetched
 * through an interface, and the results are compared with what the rows say or with the defaults.
 */
#include "Data/Tables/Cameras/CameraConfigTable.h"
#include "Data/Tables/Cameras/GameModeTable.h"
#include "Data/Tables/Tests/TableTest.h"

namespace Nimb::Data {

using CameraTables = TableTest;

TEST_F(CameraTables, LoadTheLimitsOfAConfigOnce) {
    // Records each address followed by a space, so the string shows which limits were asked for
    // and how often.
    struct Limits : ICameraDistanceLimits {
        CameraDistanceLimitConfig* Load(const std::string& address) override {
            requests += address + " ";
            return limits.get();
        }
        Owned<CameraDistanceLimitConfig> limits = MakeOwned<CameraDistanceLimitConfig>();
        std::string requests;
    } limits;
    const auto raw = Parse<CameraConfigRawTable>(
        R"([{"Key":"Town","CameraDistanceLimit":"Wide","ZoomEnabled":true,"PreferredCameraState":{"RootSpin":30}}])");
    CameraConfigTable configs(*raw, limits);

    const CameraConfig& town = configs[CameraConfigKey("Town")];
    // The same address both times means that the config is built once and kept. The single "Wide "
    // confirms that the second lookup did not load again.
    EXPECT_EQ(&town, &configs[CameraConfigKey("Town")]);
    EXPECT_EQ("Wide ", limits.requests);
    EXPECT_EQ(limits.limits.get(), town.CameraDistanceLimitConfig.Get());
    EXPECT_TRUE(town.IsPinchEnabled);
    EXPECT_EQ(30, town.PreferredCameraState.RootSpin);

    // A key without a row gives a config with defaults and limits of its own, and nothing is
    // loaded for it.
    const CameraConfig& missing = configs[CameraConfigKey("Moon")];
    EXPECT_EQ(600, missing.PreferredCameraState.CameraDistance);
    EXPECT_EQ(1000, missing.CameraDistanceLimitConfig->MaxDistance);
    EXPECT_EQ("Wide ", limits.requests);
}

TEST_F(CameraTables, KnowTheModeForSeveralPlayers) {
    const auto modes = Parse<GameModeTable>(R"([{"Key":"Edit","Activity":"EditActivity","Camera":"Near"}])");
    EXPECT_EQ("Near", (*modes)[GameModeKey("Edit")].CameraConfigKey.ToString());
    EXPECT_EQ("MultiPlayActivity", (*modes)[GameModeKey("MultiPlay")].Activity);
    EXPECT_THROW((*modes)[GameModeKey("Other")], KeyNotFoundException);
    // MultiPlay exists without a row, so a row with that key counts as a duplicate.
    EXPECT_THROW(Parse<GameModeTable>(R"([{"Key":"MultiPlay"}])"), ArgumentException);
}

}
