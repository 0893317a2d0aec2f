/*
 * Each frame decides between hiding the focus mark, firing the button and showing the mark, in
 * that order.
 */
#include "gameui/buttons/UIButtonKeys.h"

#include "engine/data/Describe.h"
#include "engine/input/Input.h"
#include "gameui/buttons/UIButton.h"
#include "input/touch/TouchManager.h"
#include "shell/flow/View.h"

#include <algorithm>

using Engine::Input;
using Engine::Key;

void UIButtonKeys::Describe(Engine::Class<UIButtonKeys>& type) {
    type.Base<ViewComponent>().Field("button", &UIButtonKeys::m_Button).Needed();
    type.Field("focusMark", &UIButtonKeys::m_FocusMark).Needed();
}

void UIButtonKeys::OnUpdate() {
    constexpr Key Keys[] = {Key::Up, Key::Down, Key::Left, Key::Right, Key::Enter};
    // Hiding is tested first, so keys do nothing during a touch. Firing needs a mark that is
    // already active, so a first Enter shows it and a second one fires.
    if (!IsScreenInUse() || !m_Button->IsButtonEnabled() || !Input::GetTouches().empty())
        m_FocusMark->SetActive(false);
    else if (m_FocusMark->IsActive() && Input::WentDown(Key::Enter))
        m_Button->OnButtonFire();
    else if (std::ranges::any_of(Keys, &Input::WentDown))
        m_FocusMark->SetActive(true);
}

bool UIButtonKeys::IsScreenInUse() const {
    // A screen still opening or closing does not count, nor does a missing view.
    const View* view = CurrentView();
    return view && view->State() == View::eStateId::OPENED && TouchManager::Instance().IsHandlingTouches();
}
