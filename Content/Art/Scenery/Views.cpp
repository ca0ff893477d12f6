#include <fmt/format.h>

#include "Content/Art/Scenery/Scenery.h"

// Light through the day, and how cameras look at the world.
namespace Nimb::Content {

namespace {

// Four tones: from the sky, along X, along Z and from the ground. Light adds up in linear space, where they are much
// darker than they look here.
std::string Ambient(const char* sky, const char* alongX, const char* alongZ, const char* ground) {
    return fmt::format(R"({{"Sky":"{}","EquatorX":"{}","EquatorZ":"{}","Ground":"{}"}})", sky, alongX, alongZ, ground);
}

void AddLight(ArtFolder& art, const char* key, const char* nightLight, const std::string& nightAmbient) {
    const std::string colors = fmt::format(
        R"({{"SunDirection":0.6444,"DayLight":"#EBDEC2FF","DuskLight":"#FFCDA0FF","NightLight":"{}","DawnLight":"#FFD1A8FF",
"DaySaturation":1,"DuskSaturation":1,"NightSaturation":0.95,"DawnSaturation":1,
"DaySunAltitude":44,"DuskSunAltitude":28,"NightSunAltitude":40,"DawnSunAltitude":22,
"DayAmbient":{},"DuskAmbient":{},"NightAmbient":{},"DawnAmbient":{}}})",
        nightLight, Ambient("#A9B2BCFF", "#B0B0B6FF", "#B4B3B6FF", "#96938BFF"),
        Ambient("#BEA6B4FF", "#C4A29EFF", "#AE98AFFF", "#8A7C82FF"), nightAmbient,
        Ambient("#9599AAFF", "#9E959BFF", "#9393A0FF", "#7C7679FF"));
    art.AddSettings(
        {key}, "DayNightModelDynamicProvider",
        fmt::format(R"({{"_throttlingAngle":1.5,"_shadowStrength":0.72,"_dayNightCurveProvider":"DayNightCurveProvider",
"_dayNightColor":{}}})",
                    colors));
}

struct CameraLimit {
    const char* Key;
    int MinDistance, MaxDistance, MinTilt, MaxTilt;
};
constexpr CameraLimit cameraLimits[] = {{"z_Default", 80, 1000, 32, 52},        {"MyVillage", 80, 1000, 32, 52},
                                        {"SegmentFocus", 30, 400, 28, 45},      {"BuildMode", 25, 250, 25, 70},
                                        {"VillageExplore", 1900, 6000, 45, 75}, {"VillageMap", 180, 900, 90, 90}};

}

void WriteDayLight(ArtFolder& art) {
    // Full day at the beginning, since pictures are taken then.
    art.AddSettings(
        {"DayNightCurveProvider"}, "DayNightCurveProvider",
        R"({"_dayNightCurve":[[0,1,0,0],[0.3,1,0,0],[0.38,0,-13,-13],[0.46,-1,0,0],[0.7,-1,0,0],[0.8,0,10,10],[0.9,1,0,0],[1,1,0,0]],
"_keyPhases":[0,0.38,0.58,0.8]})");
    AddLight(art, "DayNightModelProvider", "#5C6EA8FF", Ambient("#4E5A7AFF", "#4A5473FF", "#474E6FFF", "#40405AFF"));
    // Whoever talks is seen well at night, too.
    AddLight(art, "StageLight", "#DCDFF2FF", Ambient("#BCC0D4FF", "#B5B8CBFF", "#AEB0C2FF", "#9C9DB0FF"));
    art.AddSettings({"GlobalDayNightTime"}, "GlobalDayNightTime", "{}");
}

void WriteCameraLimits(ArtFolder& art) {
    const std::string bundle = "CameraConfigs";
    art.AddPlaceholder({"ArtAssets_CameraConfigs_Placeholder", bundle});
    for (const CameraLimit& limit : cameraLimits) {
        // The tilt changes most while one is near.
        art.AddSettings({limit.Key, bundle}, "CameraDistanceLimitConfig",
                        fmt::format(R"({{"MinDistance":{},"MaxDistance":{},"MinTilt":{},"MaxTilt":{},
"TiltCurve":[[0,0,2.2,2.2],[0.26,0.5,1.2,1.2],[1,1,0.4,0.4]]}})",
                                    limit.MinDistance, limit.MaxDistance, limit.MinTilt, limit.MaxTilt));
    }
    // From where a building is seen as a whole, by the chunks that it covers and by its metres.
    art.AddSettings({"CameraDistanceByArea"}, "CameraDistanceCurve",
                    R"({"_curve":[[1,50,17.5,17.5],[4,85,8.75,8.75],[16,155,4.4,4.4],[64,295,2.2,2.2]]})");
    art.AddSettings({"BuildModeCameraDistance"}, "CameraDistanceCurve",
                    R"({"_curve":[[1,50,12,12],[4,85,8,8],[16,145,4,4],[64,240,1.5,1.5]]})");
    art.AddSettings({"CameraDistanceByHeight"}, "CameraDistanceCurve",
                    R"({"_curve":[[0,40,2.4,2.4],[100,280,2.4,2.4]]})");
}

}
