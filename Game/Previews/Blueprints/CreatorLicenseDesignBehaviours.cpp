/*
 * Dresses a creator's license and profile in the design of a grade. Both behaviours take their
 * designs from a catalog and apply two in turn: the usual one, if there is one, and then that of
 * the grade. Each entry of a design is applied to the matching part. The license also has parts
 * that only special designs reach.
 */
#include "Game/Previews/Blueprints/CreatorLicenseDesignBehaviours.h"

namespace Nimb::Game {

namespace {

const RegisterComponent<CreatorLicenseDesignSettingBehaviour> registeredCreatorLicenseDesignSettingBehaviour;
const RegisterComponent<CreatorProfileDesignSettingBehaviour> registeredCreatorProfileDesignSettingBehaviour;

}

void CreatorLicenseDesignSettingBehaviour::SetGrade(CreatorGrade grade) {
    const CreatorLicenseDesignCatalog& designs = *_creatorLicenseDesignCatalog;
    // The order matters: where both designs write the same part, the grade's has the last word.
    // Without a usual design, a part that the new grade does not write keeps the look of the grade
    // before.
    if (const auto* usual = designs.DefaultCreatorLicenseDesignSetting()) ApplyDesign(*usual);
    ApplyDesign(designs.GetLicenseDesignSetting(grade));
}

void CreatorLicenseDesignSettingBehaviour::ApplyDesign(const CreatorLicenseDesignSetting& setting) const {
    setting.BG1.ApplyTo(BG1);
    setting.BG2.ApplyTo(BG2);
    setting.BG3.ApplyTo(BG3);
    setting.Light.ApplyTo(Light1);
    setting.Light2.ApplyTo(Light2);
    setting.Pattern.ApplyTo(Pattern);
    setting.FirstGradeName.ApplyTo(FirstGradeName);
    setting.SecondGradeName.ApplyTo(SecondGradeName);
    setting.CreatorText.ApplyTo(CreatorText);
    // One entry serves both backgrounds, so likes and sales look alike.
    setting.SellAndLikeBG.ApplyTo(LikeBG);
    setting.SellAndLikeBG.ApplyTo(SellBG);
    // The cast gives null for an ordinary design, and the special parts are then left as they are.
    // It is made for the usual design too, so if that one is special it also resets the name, the
    // serial tag and the other special parts before the grade is applied.
    if (const auto* special = dynamic_cast<const CreatorLicenseSpecialDesignSetting*>(&setting)) {
        ApplySpecialDesign(*special);
    }
}

void CreatorLicenseDesignSettingBehaviour::ApplySpecialDesign(const CreatorLicenseSpecialDesignSetting& setting) const {
    setting.Name.ApplyTo(Name);
    setting.NameBG.ApplyTo(NameBG);
    setting.SerialTag.ApplyTo(SerialTag);
    setting.SerialTagBG.ApplyTo(SerialTagBG);
    // Shared by both texts, like their backgrounds.
    setting.SellAndLikeText.ApplyTo(LikeText);
    setting.SellAndLikeText.ApplyTo(SellText);
    setting.SpecialPattern.ApplyTo(SpecialPattern);
}

void CreatorLicenseDesignSettingBehaviour::Describe(ComponentRecord<CreatorLicenseDesignSettingBehaviour>& record) {
    using Self = CreatorLicenseDesignSettingBehaviour;
    record.Fields<&Self::BG1, &Self::BG2, &Self::BG3, &Self::Light1, &Self::Light2, &Self::Pattern,
                  &Self::FirstGradeName, &Self::SecondGradeName, &Self::CreatorText, &Self::LikeBG, &Self::SellBG,
                  &Self::Name, &Self::NameBG, &Self::SerialTag, &Self::SerialTagBG, &Self::LikeText, &Self::SellText,
                  &Self::SpecialPattern, &Self::_creatorLicenseDesignCatalog>();
}

void CreatorProfileDesignSettingBehaviour::SetGrade(CreatorGrade grade) {
    const CreatorLicenseDesignCatalog& designs = *_creatorLicenseDesignCatalog;
    // Applied in the same two layers as the license, so the tile and decoration of the grade come
    // last.
    if (const auto* usual = designs.DefaultCreatorProfileDesignSetting()) ApplyDesign(*usual);
    ApplyDesign(designs.GetProfileDesignSetting(grade));
}

// A profile has just these two parts, so there is no special step.
void CreatorProfileDesignSettingBehaviour::ApplyDesign(const CreatorProfileDesignSetting& setting) const {
    setting.Tile.ApplyTo(Tile);
    setting.Deco.ApplyTo(Deco);
}

void CreatorProfileDesignSettingBehaviour::Describe(ComponentRecord<CreatorProfileDesignSettingBehaviour>& record) {
    using Self = CreatorProfileDesignSettingBehaviour;
    record.Fields<&Self::Tile, &Self::Deco, &Self::_creatorLicenseDesignCatalog>();
}

}
