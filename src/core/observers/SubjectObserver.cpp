/*
 * Signs itself up with the listed subjects, while the Subject part serves its own observers.
 */
#include "core/observers/SubjectObserver.h"

#include "engine/data/Describe.h"

void SubjectObserver::Describe(Engine::Class<SubjectObserver>& type) {
    type.Base<Subject>().Field("subjectsList", &SubjectObserver::m_SubjectsList);
}

void SubjectObserver::RegisterSubjectsList() {
    for (const auto& subject : m_SubjectsList)
        if (subject) subject->RegisterObserver(*this);
}

void SubjectObserver::OnDestroyed() {
    // Overriding hides Subject's version, so it must be called to drop the observers.
    Subject::OnDestroyed();
    m_SubjectsList.clear();
}
