/*
 * Declares the cells for the social logs: a base with portrait, message and mark, and two cells
 * that add an icon or a block to it.
 */
#pragma once

#include "Engine/Core/Color.h"
#include "Engine/Interface/UIText.h"
#include "Features/Profiles/Social/UISocialCellBase.h"
#include "Framework/Looks/States/SimpleFSMController.h"

namespace Nimb::Data {
struct SocialLogTypeInfo;
}

namespace Nimb::Game {

class MypoPortrait;

// What somebody has done, with his face.
class UISocialLogListCellPresenterBase : public UISocialCellBase {
public:
    static void Describe(ComponentRecord<UISocialLogListCellPresenterBase>& record);

protected:
    // The text behind the key takes the sender's name as its one argument.
    void LoadContentsInternal(const Model::UserInfoRecord& user, const TextKey& message, bool isNew);

private:
    // Reads the kept UserInfoRecord, so it can be used only after that is set.
    std::string NameTag() const;

    Handle<MypoPortrait> _userProfilePresenter;
    Handle<UIText> _messageText;
    // Its states: new, and not.
    Handle<Framework::SimpleFSMController> _newFSMController;
    // Look of the name within the message. Both values are registered as fields, so these are only
    // the defaults.
    Color _nameColor = Color::White;
    int _nameFontSize = 32;
    const TextRepo* _textRepo = nullptr;
};

// For logs whose text and icon follow from their type alone.
class UISocialLogListCellPresenter : public UISocialLogListCellPresenterBase {
public:
    void LoadContents(const Data::SocialLogTypeInfo& type, const Model::UserInfoRecord& user, bool isNew);
    static void Describe(ComponentRecord<UISocialLogListCellPresenter>& record);

private:
    Handle<Framework::UIElementImageAsync> _iconImageAsync;
};

class UISocialGiftLogListCellPresenter : public UISocialLogListCellPresenterBase {
public:
    void LoadContents(const Model::UserInfoRecord& user, BlockKey block, const TextKey& text, bool isNew);
    static void Describe(ComponentRecord<UISocialGiftLogListCellPresenter>& record);

private:
    Handle<Framework::UIContentsLoaderItemInfo> _blockItemInfo;
};

}
