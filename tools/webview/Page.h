#pragma once
// The one page of this program: loads it by the rules, tells the game how that went, sends its pictures and does what
// the player's fingers ask. Owned by main.

#include "tools/webview/GameLine.h"
#include "tools/webview/HostRules.h"

#include <webkit2/webkit2.h>

class Page {
public:
    Page(WebKitWebView* view, GameLine& game, HostRules rules);

    // Once the rules are in force; the folder is where the browser may prepare them.
    void Open(std::string address, const std::string& folder);

private:
    void OnFilterReady(WebKitUserContentFilterStore* store, GAsyncResult* result);
    bool DecidePolicy(WebKitPolicyDecision* decision, WebKitPolicyDecisionType type);
    bool MayNavigate(WebKitNavigationAction* action, bool wantsNewWindow);
    bool MayShow(WebKitResponsePolicyDecision* response);
    void OnLoadChanged(WebKitLoadEvent event);
    void OnLoadFailed(const GError* error);
    void WaitForFonts();
    void OnWhole();
    void Fail(const std::string& why);

    void Hear(const std::string& line);
    void Tap(int x, int y);
    void Run(const std::string& script, GAsyncReadyCallback done = nullptr);
    void Scroll();
    void OnPainted();
    void SendPicture();
    void SendSight();

    WebKitWebView* m_View;
    GtkWidget* m_Window;
    GameLine& m_Game;
    HostRules m_Rules;
    std::string m_Address, m_FilterName;

    bool m_IsCommitted = false, m_HasLoaded = false, m_HasFailed = false, m_IsStaying = false;
    bool m_IsPictureNew = false, m_IsPictureOut = false;
    int m_ScrollX = 0, m_ScrollY = 0; // what the page hasn't been told yet
    bool m_IsScrolling = false;
};
