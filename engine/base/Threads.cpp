/*
 * Runs work on at most four background threads and collects calls that must run elsewhere until
 * DeliverAnswers runs them on its caller's thread. Workers holds both queues, each under its own
 * mutex: Start fills the first, which the threads empty in Serve, and OnMainThread fills the
 * second. Finish drops what hasn't begun, waits for what is running, and leaves the pool ready for
 * new work.
 */
#include "engine/base/Threads.h"

#include "engine/base/Log.h"
#include "engine/base/OutsideWait.h"
#include "engine/base/Static.h"

#include <condition_variable>
#include <deque>
#include <mutex>
#include <thread>

namespace Engine {

namespace {

// Set during static initialization, so the thread that does this counts as the main one.
const std::thread::id s_MainThread = std::this_thread::get_id();

Static<bool> s_IsPatient;

class Workers {
public:
    ~Workers() { Finish(); }

    void Start(std::function<void()> work) {
        std::lock_guard lock(m_Mutex);
        m_Waiting.push_back(std::move(work));
        // A thread that was notified but hasn't woken still counts as idle, so idle threads are
        // weighed against the whole queue: one idle and two waiting starts another.
        if (size_t(m_Idle) < m_Waiting.size() && m_Threads.size() < MostThreads)
            m_Threads.emplace_back([this] { Serve(); });
        m_Changed.notify_one();
    }

    void Finish() {
        {
            std::lock_guard lock(m_Mutex);
            m_Waiting.clear();
            m_IsEnding = true;
            m_Changed.notify_all();
        }
        for (std::thread& thread : m_Threads)
            thread.join();
        m_Threads.clear();
        m_IsEnding = false;
        // Only after the joins, because work that was still running may have queued answers until
        // then.
        std::lock_guard lock(m_AnswersMutex);
        m_Answers.clear();
    }

    void Answer(std::function<void()> call) {
        std::lock_guard lock(m_AnswersMutex);
        m_Answers.push_back(std::move(call));
    }

    void Deliver() {
        std::vector<std::function<void()>> answers;
        {
            std::lock_guard lock(m_AnswersMutex);
            if (m_Answers.empty()) return;
            // Taken out first and called without the lock, so an answer may queue another, which
            // waits for the next delivery.
            answers.swap(m_Answers);
        }
        for (auto& answer : answers) {
            try {
                answer();
            } catch (...) {
                Log::CurrentException("An answer from the background");
            }
        }
    }

    bool IsBusy() {
        std::scoped_lock lock(m_Mutex, m_AnswersMutex);
        return !m_Waiting.empty() || m_Running > 0 || !m_Answers.empty();
    }

private:
    static constexpr size_t MostThreads = 4;

    void Serve() {
        std::unique_lock lock(m_Mutex);
        while (true) {
            ++m_Idle;
            m_Changed.wait(lock, [this] { return m_IsEnding || !m_Waiting.empty(); });
            --m_Idle;
            // Woken with nothing waiting can only mean the end.
            if (m_Waiting.empty()) return;
            auto work = std::move(m_Waiting.front());
            m_Waiting.pop_front();
            ++m_Running;
            lock.unlock();
            // An exception that left the thread's function would terminate the program.
            try {
                work();
            } catch (...) {
                Log::CurrentException("Background work");
            }
            // Destroys what the work captured while the lock is open and the work still counts as
            // running, so IsBusy covers that too.
            work = nullptr;
            lock.lock();
            --m_Running;
        }
    }

    std::mutex m_Mutex;
    std::condition_variable m_Changed;
    std::deque<std::function<void()>> m_Waiting;
    std::vector<std::thread> m_Threads;
    int m_Idle = 0;
    int m_Running = 0;
    bool m_IsEnding = false;

    std::mutex m_AnswersMutex;
    std::vector<std::function<void()>> m_Answers;
};

Workers& TheWorkers() {
    static Workers workers;
    return workers;
}

} // namespace

bool IsMainThread() {
    return std::this_thread::get_id() == s_MainThread;
}

void Jobs::Start(std::function<void()> work) {
    TheWorkers().Start(std::move(work));
}
void Jobs::OnMainThread(std::function<void()> call) {
    TheWorkers().Answer(std::move(call));
}
void Jobs::SetPatient(bool isPatient) {
    *s_IsPatient = isPatient;
}
void Jobs::DeliverAnswers() {
    // A patient run holds here until no promise is open, but not during an outside wait, when the
    // caller has to go on.
    while (*s_IsPatient && Promise::IsAny() && !OutsideWait::IsAny())
        std::this_thread::sleep_for(std::chrono::microseconds(100));
    TheWorkers().Deliver();
}
void Jobs::Finish() {
    TheWorkers().Finish();
}
bool Jobs::IsBusy() {
    return TheWorkers().IsBusy();
}

} // namespace Engine
