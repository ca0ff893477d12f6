/*
 * Declares the components that show one notice as text or as a picture, and the counter of pages.
 * They are set up through Describe and not through constructors, so their handles and pointers are
 * empty at first and the other methods may be called only once these are filled.
 */
#pragma once

#include "Engine/Interface/ScrollRect.h"
#include "Engine/Interface/UIText.h"
#include "Engine/Objects/ComponentRecord.h"
#include "Engine/Tasks/Task.h"
#include "Features/Mail/Fwd.h"

// What a popup of notices consists of.
namespace Nimb::Framework {
// Only a pointer to it is held here, so a declaration is enough. The source file includes the full
// type.
struct ILoadingFlag;
}

namespace Nimb::Game {

struct NoticeContent;

class UIAnnouncementTextTypePresenter : public Component {
public:
    void LoadContents(const NoticeContent& content);
    // LoadContents does not touch the button, which therefore keeps its state from the notice
    // before until this is called.
    void SetBtnActive(bool active) { _goButton->SetActive(active); }
    static void Describe(ComponentRecord<UIAnnouncementTextTypePresenter>& record);

private:
    Handle<UIText> _titleText, _messageText;
    Handle<ScrollRect> _scrollView;
    Handle<SceneObject> _goButton;
};

class UIAnnouncementImageTypePresenter : public Component {
public:
    // Ends when the picture is there, or cannot be loaded.
    Task<> LoadContentsAsync(const NoticeContent& content);
    void SetBtnActive(bool active) { _goButton->SetActive(active); }
    static void Describe(ComponentRecord<UIAnnouncementImageTypePresenter>& record);

private:
    // By value, so the coroutine owns the address while it waits.
    Task<> LoadAsync(std::string address);

    Handle<Framework::UIElementImageAsync> _image;
    Handle<SceneObject> _goButton;
    // Both pointers are null until injection, and LoadAsync uses them without a check as soon as
    // there is an address.
    AnnouncementImageRepo* _announcementImageRepo = nullptr;
    Framework::ILoadingFlag* _loadingFlag = nullptr;
};

class UIAnnouncementPageCounter : public Component {
public:
    void SetTotal(int total);
    void SetPage(int page);
    static void Describe(ComponentRecord<UIAnnouncementPageCounter>& record);

private:
    // Each has a state for each page.
    Handle<Framework::SimpleFSMController> _totalPages, _activePage;
};

}
