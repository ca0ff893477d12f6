/*
 * Makes the pictures and settings for the grades of creators, and the small cards that show a
 * creator, the grade of a blueprint, the size of a building and its amounts of blocks. One table
 * of grades feeds the medals, the frames and the card designs, which are collected in catalogs
 * that the presenters name. The public builders return parts whose inner paths start with "@", so
 * they can be placed under any name in other screens. WriteCreatorCards also adds them as screens
 * of their own, with the sizes their contents are laid out for.
 */
#include "Content/Art/Screens/CreatorCards.h"

#include <fmt/format.h>

#include <cmath>

#include "Content/Art/Icons/Medal.h"
#include "Content/Art/Screens/CreatorFrames.h"
#include "Content/Art/Screens/ScreenKit.h"
#include "Content/Art/Screens/Screens.h"

namespace Nimb::Content {

using namespace ScreenKit;

namespace {

// Name goes into the names of sprites and settings and into the "Grade" fields of both catalogs,
// so changing it changes them all. The colours are written as # and eight hex digits, the form
// ColorOf reads.
struct Grade {
    std::string_view Name, Color, Darker;
    // Around the face.
    int Gems = 0;
};
// Entries without a fourth value keep 0 gems: Sprout, Wood and Iron have none, the next three have
// one, and the rest have three.
constexpr Grade grades[] = {{"Sprout", "#8ED36FFF", "#4C9A45FF"},         {"Wood", "#D2A273FF", "#9A6A3EFF"},
                            {"Iron", "#A9B7C4FF", "#66788AFF"},           {"Bronze", "#E0A06AFF", "#A9652FFF", 1},
                            {"Silver", "#CBD7E2FF", "#7E93A8FF", 1},      {"Gold", "#FFD467FF", "#C98A14FF", 1},
                            {"Platinum", "#A6E3E0FF", "#3F9C9AFF", 3},    {"Diamond", "#93CCFBFF", "#2F80C9FF", 3},
                            {"PinkDiamond", "#FBB0D2FF", "#CF5A93FF", 3}, {"RedDiamond", "#F79A90FF", "#C9443AFF", 3},
                            {"Star", "#B7A7F5FF", "#6650C8FF", 3}};

// Slanted stripes, to be seen faintly.
Engine::Image DrawStripes() {
    // Along x + y a wave is 32 pixels long, so exactly two fit into 64 and the picture can be
    // repeated without a seam.
    constexpr int size = 64;
    Engine::Image image(size, size);
    for (int y = 0; y < size; ++y) {
        for (int x = 0; x < size; ++x) {
            const float wave = std::sin(static_cast<float>(x + y) * 2 * Pi * 2 / size);
            // Multiplying by 4 before clamping makes stripes with narrow soft edges: a wave above
            // 0.125 gives the full alpha of 0.2, one below -0.125 gives 0, and 0 gives 0.1.
            image.At(x, y) = Color32(Color{1, 1, 1, 0.2f * std::clamp(wave * 4 + 0.5f, 0.0f, 1.0f)});
        }
    }
    return image;
}

// Reads the three pairs of digits after the #, so "#8ED36FFF" gives 142, 211 and 111, each divided
// by 255. The last pair, alpha, is ignored. Text shorter than six characters makes it throw, as
// does a pair that does not begin with a number.
Color ColorOf(std::string_view text) {
    const auto part = [text](std::size_t at) {
        return static_cast<float>(std::stoi(std::string(text.substr(at, 2)), nullptr, 16)) / 255;
    };
    return {part(1), part(3), part(5)};
}

// Draws three medals for each of the eleven grades, 33 in all, such as CreatorGrade_Wood_2, and
// lists each with its grade and step.
void WriteGradeIcons(ArtFolder& art) {
    std::string icons;
    for (const Grade& grade : grades) {
        for (int step = 1; step <= 3; ++step) {
            const std::string name = fmt::format("CreatorGrade_{}_{}", grade.Name, step);
            art.AddSprite({name}, DrawMedal(ColorOf(grade.Darker), step));
            icons += fmt::format(R"({{"Grade":"{}","SubLevel":{},"Icon":"{}"}},)", grade.Name, step, name);
        }
    }
    icons.pop_back();
    // This one is not in the list of icons but is named as the fallback.
    art.AddSprite({"CreatorGrade_None"}, DrawMedal(ColorOf(muted)));
    art.AddSettings({"CreatorGradeIconCatalog"}, "CreatorGradeIconCatalog",
                    fmt::format(R"({{"_icons":[{}],"_fallbackIcon":"CreatorGrade_None"}})", icons));
}

// A frame is a ring and, for grades that have them, gems on top as a second picture.
void WriteFrame(ArtFolder& art, const Grade& grade) {
    const std::string ring = fmt::format("CreatorRing_{}", grade.Name),
                      gems = fmt::format("CreatorGems_{}", grade.Name);
    art.AddSprite({ring}, DrawCreatorRing(ColorOf(grade.Color), ColorOf(grade.Darker)));
    // The same condition decides below whether "Deco" is written. The two must agree, or the
    // setting would name a sprite that was never added: Sprout gets only a Tile, Bronze also
    // CreatorGems_Bronze.
    if (grade.Gems > 0) art.AddSprite({gems}, DrawCreatorGems(ColorOf(grade.Color), ColorOf(grade.Darker), grade.Gems));
    art.AddSettings({fmt::format("CreatorFrame_{}", grade.Name)}, "CreatorProfileDesignSetting",
                    fmt::format(R"({{"Tile":{{"Image":"{}"}}{}}})", ring,
                                grade.Gems > 0 ? fmt::format(R"(,"Deco":{{"Image":"{}"}})", gems) : ""));
}

void WriteDesigns(ArtFolder& art) {
    art.AddSprite({"CreatorStripes"}, DrawStripes());
    art.AddSettings({"CreatorFrame_None"}, "CreatorProfileDesignSetting", "{}");
    // Creators without a grade get an empty frame and borrow the card of Sprout. As this entry is
    // always first, those added in the loop can each begin with a comma.
    std::string designs =
        R"({"Grade":"None","ProfileDesignSetting":"CreatorFrame_None","LicenseDesignSetting":"CreatorDesign_Sprout"})";
    for (const Grade& grade : grades) {
        WriteFrame(art, grade);
        const std::string name = fmt::format("CreatorDesign_{}", grade.Name);
        // The lighter colour is used once, at one end of the gradient. The darker one is its other
        // end and also colours the words of the grade, which keeps them readable together.
        art.AddSettings({name}, "CreatorLicenseDesignSetting",
                        fmt::format(R"({{"BG1":{{"Color1":"{0}","Color2":"{1}"}},"Pattern":{{"Image":"CreatorStripes"}},
"FirstGradeName":{{"Color":"{1}"}},"SecondGradeName":{{"Color":"{1}"}},"CreatorText":{{"Color":"{1}"}},
"SellAndLikeBG":{{"Color":"{2}"}}}})",
                                    grade.Color, grade.Darker, inner));
        designs +=
            fmt::format(R"(,{{"Grade":"{0}","ProfileDesignSetting":"CreatorFrame_{0}","LicenseDesignSetting":"{1}"}})",
                        grade.Name, name);
    }
    art.AddSettings({"CreatorLicenseDesignCatalog"}, "CreatorLicenseDesignCatalog",
                    fmt::format(R"({{"_creatorLicenseDesignSettings":[{}]}})", designs));
}

// The lines start at 204, which is 24 past the coloured side of 180, and end at 530 of 560. The
// height follows the text: size 36 gives about 50.
ScreenPart Line(const char* name, float height, float size, std::string_view color) {
    return ScreenPart(name)
        .At({0, 0.5f}, {204, height}, {326, size * 1.4f})
        .With("UIText", FittingWords(color, size, "MiddleLeft"));
}

// The licence places these at 204 and 372. With a width of 156 that leaves a gap of 12 and ends at
// 528, in line with the text above.
ScreenPart Count(const char* name, std::string_view sign, std::string_view color, float position) {
    return ScreenPart(name)
        .At({0, 0}, {position, 22}, {156, 50})
        .With("UIImage", Plate(inner, 25, R"("RaycastTarget":false)"))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {16, 0}, {30, 30})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(
            ScreenPart("Amount").At({0, 0.5f}, {56, 0}, {88, 40}).With("UIText", FittingWords(text, 26, "MiddleLeft")));
}

// The grade in one or two words, and what it is a grade of.
ScreenPart GradeName() {
    // The licence's presenter is given First and Second to fill, while Creator takes its text from
    // a key. The layout group sets them side by side, so the words can differ in length without
    // fixed positions.
    const auto word = [](const char* name) {
        return ScreenPart(name).With("UIText", Words("", muted, 26, "MiddleLeft"));
    };
    ScreenPart row("GradeName");
    return row.At({0, 0.5f}, {204, -12}, {326, 36})
        .With("HorizontalLayoutGroup", R"({"ChildAlignment":"MiddleLeft","Spacing":5})")
        .Add(word("First"))
        .Add(word("Second"))
        .Add(word("Creator").With("LocalizedText",
                                  R"({"Text":"@","_overrideKey":true,"_key":"$client.CreatorStudio.Creator"})"));
}

// The coloured side of the card, with the face.
ScreenPart Side() {
    // The plate is white and the gradient has no values here. The licence passes this part on as
    // BG1, for which the designs from WriteDesigns hold two colours.
    ScreenPart side("Side");
    return side.At({0, 0.5f}, {}, {180, 220})
        .With("UIImage", Plate(white, 32, R"("RaycastTarget":false)"))
        .With("GradientEffect", "{}")
        .Add(ScreenPart("Pattern").Fill({16, 16}).With("UIImage", R"({"RaycastTarget":false})"))
        .Add(Avatar({0.5f, 0.5f}, {0, 6}, 128))
        .Add(ScreenPart("Grade")
                 .At({1, 0}, {-14, 22}, {68, 68})
                 .With("UIImage", R"({"PreserveAspect":true,"RaycastTarget":false})"));
}

// Appears, and goes by itself once it is told to.
void WriteTooltipMovement(ArtFolder& art) {
    // The In clip brings the alpha up within 0.2. Once AutoFadeOut is set, Out keeps it at 1 until
    // 2.3 and fades it to 0 by 2.6, so the time for reading is part of that clip. Both clips
    // animate a CanvasGroup, which the animated part must therefore have.
    art.AddSettings({"BuildingSizeTooltip"}, "AnimatorController", R"({"machine":{"parameters":[
{"name":"AutoFadeOut","kind":"Bool"}],"layers":[{"name":"Base","states":[{"name":"Shown","clip":"In","transitions":[{"to":"Leaving",
"conditions":[{"parameter":"AutoFadeOut"}]}]},{"name":"Leaving","clip":"Out"}]}]},"clips":[
{"name":"In","length":0.2,"curves":[{"path":"","component":"CanvasGroup","field":"Alpha","values":[[0,0,0,0],[0.2,1,0,0]]}]},
{"name":"Out","length":2.6,"curves":[{"path":"","component":"CanvasGroup","field":"Alpha","values":[[0,1,0,0],[2.3,1,0,0],[2.6,0,0,0]]}]}]})");
}

// In the second state sign and text are dimmed together to 0.4 through the group, so neither needs
// a colour of its own for it.
ScreenPart Amount(const char* name, std::string_view sign, std::string_view color, float position) {
    ScreenPart amount(name);
    return amount.At({0, 0.5f}, {position, 0}, {150, 52})
        .With("CanvasGroup", "{}")
        .With("SimpleFSMCanvasGroupAlpha", R"({"_target":"@","StateDefs":[{"Alpha":1},{"Alpha":0.4}]})")
        .With("SimpleFSMController", TwoStates({"@:SimpleFSMCanvasGroupAlpha"}))
        .Add(ScreenPart("Sign")
                 .At({0, 0.5f}, {}, {44, 44})
                 .With("UIImage", Picture(fmt::format("Glyph_{}", sign), color)))
        .Add(ScreenPart("Text").At({0, 0.5f}, {56, 0}, {94, 46}).With("UIText", FittingWords(text, 30, "MiddleLeft")));
}

}

// Two sets of components share the same parts: the pipeline and the presenter fill in texts and
// pictures, while the design behaviour colours them. Renaming a child therefore means changing the
// paths in several of these blocks.
ScreenPart CreatorLicense(const char* name) {
    ScreenPart license(name);
    license.With("UIImage", Plate(card, 32, shadow))
        .With("PipelineDefComponent",
              Pipes({Pipe("UserNamePlugDef", "", R"({"type":"SetTextActionDef","Text":"@/Name"})"),
                     Pipe("SerialTagPlugDef", "", R"({"type":"SetSerialTagActionDef","Text":"@/SerialTag"})"),
                     Pipe("CreatorGradePlugDef", "", R"({"type":"SetCreatorLicenseActionDef","Target":"@"})"),
                     Pipe("MypoCostumeAppearancePlugDef", "",
                          R"({"type":"SetMypoProfileImageActionDef","MypoProfileImagePresenter":"@/Side/Avatar"})")}))
        .With("CreatorLicenseDesignSettingBehaviour",
              R"({"BG1":"@/Side","Pattern":"@/Side/Pattern","FirstGradeName":"@/GradeName/First",
"SecondGradeName":"@/GradeName/Second","CreatorText":"@/GradeName/Creator","LikeBG":"@/Counts/Likes","SellBG":"@/Counts/Sales","Name":"@/Name",
"SerialTag":"@/SerialTag","LikeText":"@/Counts/Likes/Amount","SellText":"@/Counts/Sales/Amount",
"_creatorLicenseDesignCatalog":"CreatorLicenseDesignCatalog"})")
        .With("GroupTweenerBehaviour", R"({"Tweens":["@/Name"]})")
        .With("UICreatorLicensePresenter",
              R"({"_pipeline":"@","_creatorIconImage":"@/Side/Grade","_firstGradeName":"@/GradeName/First",
"_lastGradeName":"@/GradeName/Second","_sellCountText":"@/Counts/Sales/Amount","_likeCountText":"@/Counts/Likes/Amount",
"_counts":"@/Counts","_serialTag":"@/SerialTag","_youMarkTweener":"@",
"_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})");
    // The name can be shaken. Its tween does not start by itself and is kept after it ends, so it
    // can be played again. The counts start hidden, and their presenter gets the part as
    // "_counts". They end 72 above the bottom edge, just under the words of the grade, which begin
    // at 80.
    return license.Add(Side())
        .Add(Line("Name", 58, 36, text)
                 .With("TweenAnimation", R"({"Kind":"ShakePosition","Vector":[14,0,0],"Duration":0.4,
"AutoPlay":false,"AutoKill":false})"))
        .Add(Line("SerialTag", 22, 22, muted))
        .Add(GradeName())
        .Add(ScreenPart("Counts")
                 .Fill()
                 .Hidden()
                 .Add(Count("Sales", "Shop", blue, 204))
                 .Add(Count("Likes", "Like", red, 372)));
}

// The height is also the width of a star and the step between stars, so five stars at 36 take 180,
// the width under which the badge is added as a screen.
ScreenPart BlueprintGrade(const char* name, float height) {
    ScreenPart badge(name);
    std::vector<std::string> machines;
    for (int star = 0; star < 5; ++star) {
        std::string colors;
        // Six states, for grades 0 to 5, and a star is orange when its index is below the grade:
        // in state 3 stars 0, 1 and 2 are lit, in state 0 none. The number of states here must
        // equal the 6 given to ManyStates.
        for (int grade = 0; grade <= 5; ++grade) {
            colors += fmt::format(R"({{"Color":"{}"}},)", star < grade ? orange : std::string_view("#C9D3DBFF"));
        }
        colors.pop_back();
        badge.Add(ScreenPart(fmt::format("Star{}", star))
                      .At({0, 0.5f}, {static_cast<float>(star) * height, 0}, {height, height})
                      .With("UIImage", Picture("Glyph_Special", white))
                      .With("SimpleFSMGraphicColor", fmt::format(R"({{"_target":"@","StateDefs":[{}]}})", colors)));
        machines.push_back(fmt::format("@/Star{}:SimpleFSMGraphicColor", star));
    }
    return badge.With("SimpleFSMController", ManyStates(6, machines))
        .With("UIBlueprintGrade", R"({"_fsmController":"@"})");
}

// Lock and grade icon share the right edge, which works because each is shown in one state only
// and neither of them when the building can be built.
ScreenPart BuildingSize(const char* name) {
    constexpr States states{"Buildable", "LockedByLevel", "LockedByCreatorGrade"};
    // Clear of the name above it, and of the edge of the screen.
    ScreenPart tooltip("Tooltip");
    // With a height of 60 and an offset of -72 it hangs 12 below the part. The group lets touches
    // through, so it does not cover what lies beneath. Its animator is the one
    // WriteTooltipMovement writes, which changes the alpha of this group.
    tooltip.At({1, 0}, {0, -72}, {480, 60})
        .With("UIImage", Plate(shade, 24, R"("RaycastTarget":false)"))
        .With("CanvasGroup", R"({"BlocksRaycasts":false})")
        .With("Animator", R"({"Controller":"BuildingSizeTooltip"})")
        .Add(ScreenPart("Text").Fill({30, 10}).With("UIText", FittingWords(white, 24, "MiddleCenter")));
    ScreenPart lock = ScreenPart("Lock").At({1, 0.5f}, {-12, 0}, {28, 28}).With("UIImage", Picture("Glyph_Lock", red));
    ScreenPart grade =
        ScreenPart("Grade").At({1, 0.5f}, {-8, 0}, {38, 38}).With("UIImage", R"({"RaycastTarget":false})");
    grade.With(
        "UICreatorGradeIconPresenter",
        R"({"_gradeIconImage":"@","_tooltipPosition":"@","_creatorGradeIconCatalog":"CreatorGradeIconCatalog"})");
    ScreenPart size(name);
    // The target is the part itself and not the root of the screen, so the click finds its
    // presenter wherever the part is embedded.
    CallsOnClick(size.With("UIImage", Plate(inner, 26)), "@:UIBuildingSizePresenter", "HandleOnClickSizeWhenLocked");
    return size.With("SimpleFSMController", states.Switch({"@/Lock:SimpleFSMSetActive", "@/Grade:SimpleFSMSetActive"}))
        .With("UIBuildingSizePresenter",
              R"({"_sizeText":"@/Size","_notBuildableFSMController":"@","_tooltip":"@/Tooltip",
"_tooltipText":"@/Tooltip/Text","_tooltipAnimator":"@/Tooltip","_creatorGradeIconPresenter":"@/Grade"})")
        .Add(ScreenPart("Sign").At({0, 0.5f}, {14, 0}, {30, 30}).With("UIImage", Picture("Glyph_Tile", calm)))
        .Add(ScreenPart("Size").At({0, 0.5f}, {52, 0}, {62, 42}).With("UIText", FittingWords(text, 28, "MiddleLeft")))
        .Add(states.Show(std::move(lock), {"LockedByLevel"}))
        .Add(states.Show(std::move(grade), {"LockedByCreatorGrade"}))
        .Add(std::move(tooltip));
}

// Each amount is 150 wide, so they cover 18 to 168 and 178 to 328, which suits the 340 of the
// screen below. Their controllers are separate, and one can be dimmed without the other.
ScreenPart BlockAmounts(const char* name) {
    ScreenPart amounts(name);
    return amounts.With("UIImage", Plate(inner, 24, R"("RaycastTarget":false)"))
        .With("UIBlockAmountContainPresenter", R"({"_normalBlockAmountText":"@/Normal/Text",
"_specialBlockAmountText":"@/Special/Text","_normalBlockFSMController":"@/Normal","_specialBlockFSMController":"@/Special"})")
        .Add(Amount("Normal", "Block", orange, 18))
        .Add(Amount("Special", "Special", blue, 178));
}

namespace {

// Says what a sign stands for.
ScreenPart NameTooltip() {
    // The title stays hidden and is there because the tooltip component takes a path for it. Only
    // the text is seen.
    return ScreenPart("")
        .At({0.5f, 0}, {}, {260, 56})
        .With("UIImage", Plate(shade, 24))
        .With("UICustomTooltip", R"({"_title":"Title","_text":"Text"})")
        .Add(ScreenPart("Title").Hidden().With("UIText", "{}"))
        .Add(ScreenPart("Text").Fill({24, 8}).With("UIText", FittingWords(white, 26, "MiddleCenter")));
}

// The art and the catalogs go into the same folder as the screens, which refer to them by name.
// The parts get their places here, since their builders leave that to whoever uses them.
void WriteCreatorCards(ScreenFolder& screens) {
    WriteGradeIcons(screens.Art);
    WriteDesigns(screens.Art);
    WriteTooltipMovement(screens.Art);
    screens.Add("UICreatorLicense", CreatorLicense("").At({0.5f, 0.5f}, {}, {560, 220}));
    screens.Add("UIBlueprintGrade", BlueprintGrade("", 36).At({0.5f, 0.5f}, {}, {180, 36}));
    screens.Add("UIBuildingSize", BuildingSize("").At({0.5f, 0.5f}, {}, {150, 52}));
    screens.Add("UITooltip_CreatorName", NameTooltip());
    screens.Add("UIBlockAmounts", BlockAmounts("").At({0.5f, 0.5f}, {}, {340, 64}));
}

// One burst of 16 with no further emission, each spark shrinking to nothing within its life of at
// most 0.8. The flag is written as true or false, which JSON takes as it is. Raycasts are off so
// that the sparks do not catch taps meant for the button below.
ScreenPart Sparks(std::string_view color, bool playOnAwake) {
    return ScreenPart("Sparks")
        .With("ParticleSystem", fmt::format(R"({{"duration":0.6,"isLooping":false,"playOnAwake":{},"emissionRate":0,
"startLifetime":{{"min":0.4,"max":0.8}},"startSpeed":{{"min":90,"max":240}},"startSize":{{"min":18,"max":42}},
"startColor":"{}","bursts":[{{"time":0,"count":16}}],"shape":"Sphere","shapeRadius":12,
"sizeOverLifetime":[[0,1,0,0],[1,0,-2,0]]}})",
                                            playOnAwake, color))
        .With("UIParticle", R"({"Texture":"GlowTexture","RaycastTarget":false})");
}

const RegisterScreens creatorCards(&WriteCreatorCards);

}

// Active from the start but still, so something has to play it.
ScreenPart LikeSparks(std::string_view color) { return Sparks(color, false); }
// The reverse: hidden at first, and since it plays on awake, making it active is enough to set the
// sparks off.
ScreenPart SparksOnShow(std::string_view color) { return Sparks(color, true).Hidden(); }

}
