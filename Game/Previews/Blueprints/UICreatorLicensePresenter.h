/*
 * A card that can be loaded from a user record, from a user record with a summary, or from a
 * license record that holds both. The interface offers the first two and the animation, while the
 * third needs the class itself. Each load sets the name, grade and pipeline again, so one card can
 * show different creators in turn.
 */
#pragma once

#include "Engine/Interface/UIText.h"
#include "Framework/Looks/CustomTweens/GroupTweener.h"
#include "Framework/Pipeline/Defs/PipelineDefComponent.h"
#include "Game/Openers/Blueprints.h"
#include "Game/Previews/Blueprints/CreatorGradeIcons.h"

namespace Nimb::Game {

// A declaration is enough for the handle below. The source file includes the profile widgets to
// call it.
class UIUserProfilePresenter;

// The card by which a creator is known. All parts but the sign and the pipelines may be missing.
class UICreatorLicensePresenter : public Component, public ICreatorLicensePresenter {
public:
    void LoadContents(const UserInfoRecord& creator) override;
    void LoadContents(const UserInfoRecord& creator, const CreatorBlueprintSummaryRecord& summary) override;
    void LoadContents(const CreatorLicenseRecord& license);
    void PlayYouMarkTweenAnimation() override { _youMarkTweener->Play(); }
    static void Describe(ComponentRecord<UICreatorLicensePresenter>& record);

private:
    // Small leaves out the words of the grade. Large and Medium are treated alike in ShowGrade.
    enum class SizeType { Large, Medium, Small };

    // Const because it changes the parts behind the handles, not the fields of the presenter.
    void ShowGrade(const SimpleUserRecord& creator) const;

    SizeType _sizeType = SizeType::Large;
    // Its owner is given to the factory for clearing before each new build.
    Handle<Framework::PipelineDefComponent> _pipeline;
    Handle<UIImage> _creatorIconImage;
    Handle<UIText> _firstGradeName, _lastGradeName, _sellCountText, _likeCountText;
    // Hidden until they are known.
    Handle<SceneObject> _counts;
    // Switched off for a creator whose record has no name.
    Handle<SceneObject> _serialTag;
    Handle<UIUserProfilePresenter> _userProfilePresenter;
    Handle<Framework::GroupTweenerBehaviour> _youMarkTweener;
    Handle<CreatorGradeIconCatalog> _creatorGradeIconCatalog;
    Framework::IPipelineSystemFactory* _pipelineSystemFactory = nullptr;
    const Data::CreatorGradeTable* _creatorGradeTable = nullptr;
    const Data::TextRepo* _textRepo = nullptr;
    // Its user record replaces the one passed in when both have the same Mid.
    const RecordCollection* _recordCollection = nullptr;
};

}
