#pragma once

#include <vector>

#include "Base/Types/LevelKeys.h"
#include "Engine/Core/Color.h"
#include "Engine/Interface/UIImage.h"
#include "Engine/Interface/VertexEffects.h"
#include "Engine/Records/Record.h"
#include "Game/Previews/Fwd.h"

// How the cards of creators look. Each grade has a design of its own.
namespace Nimb::Game {

class CreatorLicenseDesignSetting : public Asset {
public:
    // Parts that a card lacks are left out.
    struct Object {
        bool IsOn = true;

        // Whether the part is there and seen from now on.
        bool ApplyTo(const Handle<Component>& target) const;
        static void Describe(Record<Object>& record);
    };
    struct SingleColorObject : Object {
        Engine::Color Color = Engine::Color::White;

        void ApplyTo(const Handle<Graphic>& target) const;
        static void Describe(Record<SingleColorObject>& record);
    };
    struct GradationColorObject : Object {
        Color Color1 = Color::White, Color2 = Color::White;

        void ApplyTo(const Handle<GradientEffect>& target) const;
        static void Describe(Record<GradationColorObject>& record);
    };
    // Not seen without a picture.
    struct ImageObject : Object {
        Handle<Sprite> Image;

        void ApplyTo(const Handle<UIImage>& target) const;
        static void Describe(Record<ImageObject>& record);
    };

    GradationColorObject BG1, BG2, BG3;
    Object Light, Light2;
    ImageObject Pattern;
    SingleColorObject FirstGradeName, SecondGradeName, CreatorText, SellAndLikeBG;

    static void Describe(Record<CreatorLicenseDesignSetting>& record);
};

// Of the highest grades, whose cards are unlike all others.
class CreatorLicenseSpecialDesignSetting : public CreatorLicenseDesignSetting {
public:
    SingleColorObject Name, NameBG, SerialTag, SerialTagBG, SellAndLikeText;
    ImageObject SpecialPattern;

    static void Describe(Record<CreatorLicenseSpecialDesignSetting>& record);
};

// What frames the picture of a creator.
class CreatorProfileDesignSetting : public Asset {
public:
    CreatorLicenseDesignSetting::ImageObject Tile, Deco;

    static void Describe(Record<CreatorProfileDesignSetting>& record);
};

class CreatorLicenseDesignCatalog : public Asset {
public:
    struct Data {
        CreatorGrade Grade{};
        Handle<CreatorProfileDesignSetting> ProfileDesignSetting;
        Handle<CreatorLicenseDesignSetting> LicenseDesignSetting;

        static void Describe(Record<Data>& record);
    };

    // A grade without a design has that of the first one.
    const CreatorProfileDesignSetting& GetProfileDesignSetting(CreatorGrade grade) const;
    const CreatorLicenseDesignSetting& GetLicenseDesignSetting(CreatorGrade grade) const;
    // What the design of a grade does not say. May be null.
    const CreatorProfileDesignSetting* DefaultCreatorProfileDesignSetting() const {
        return _defaultCreatorProfileDesignSetting.Get();
    }
    const CreatorLicenseDesignSetting* DefaultCreatorLicenseDesignSetting() const {
        return _defaultCreatorLicenseDesignSetting.Get();
    }
    static void Describe(Record<CreatorLicenseDesignCatalog>& record);

private:
    const Data& Find(CreatorGrade grade) const;

    std::vector<Data> _creatorLicenseDesignSettings;
    Handle<CreatorProfileDesignSetting> _defaultCreatorProfileDesignSetting;
    Handle<CreatorLicenseDesignSetting> _defaultCreatorLicenseDesignSetting;
};

}
