/*
 * Two components that take a creator's grade, or a design directly, and dress the parts of a card
 * or of a picture frame with it. Both hold the catalog of designs, so SetGrade needs no more than
 * the grade.
 */
#pragma once

#include "Framework/Pipeline/Actions/Widgets.h"
#include "Game/Previews/Blueprints/CreatorLicenseDesigns.h"

namespace Nimb::Game {

// Gives a card the design of a grade. It may lack any of the parts.
class CreatorLicenseDesignSettingBehaviour : public Component, public Framework::ICreatorGradeWidget {
public:
    void SetGrade(CreatorGrade grade) override;
    void ApplyDesign(const CreatorLicenseDesignSetting& setting) const;
    static void Describe(ComponentRecord<CreatorLicenseDesignSettingBehaviour>& record);

    Handle<GradientEffect> BG1, BG2, BG3;
    // The design holds only an on/off entry for the lights, with no colour.
    Handle<Transform> Light1, Light2;
    Handle<UIImage> Pattern;
    // The setting has one SellAndLikeBG for the two graphics LikeBG and SellBG. Name to
    // SerialTagBG, LikeText and SellText have entries only in the special setting.
    Handle<Graphic> FirstGradeName, SecondGradeName, CreatorText, LikeBG, SellBG, Name, NameBG, SerialTag, SerialTagBG,
        LikeText, SellText;
    Handle<UIImage> SpecialPattern;

private:
    // Takes the derived setting, so the caller must already know that the design is a special one.
    void ApplySpecialDesign(const CreatorLicenseSpecialDesignSetting& setting) const;

    Handle<CreatorLicenseDesignCatalog> _creatorLicenseDesignCatalog;
};

// The same for the frame around a creator's picture.
class CreatorProfileDesignSettingBehaviour : public Component, public Framework::ICreatorGradeWidget {
public:
    void SetGrade(CreatorGrade grade) override;
    void ApplyDesign(const CreatorProfileDesignSetting& setting) const;
    static void Describe(ComponentRecord<CreatorProfileDesignSettingBehaviour>& record);

    Handle<UIImage> Tile, Deco;

private:
    Handle<CreatorLicenseDesignCatalog> _creatorLicenseDesignCatalog;
};

}
