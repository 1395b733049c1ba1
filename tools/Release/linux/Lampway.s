# What players on Linux start. Their file managers open a script in an editor but run a program, so this is one, and runs the
# script "start". It needs nothing but the system's shell, however old that system is.
.globl _start
_start:
    mov $89, %eax                   # readlink: where this program lies
    mov $self, %edi
    mov $program, %esi
    mov $4095, %edx
    syscall

    # At first the stack holds the number of arguments, the program's name, the arguments, a zero, and the environment.
    pop %rcx
    lea 8(%rsp, %rcx, 8), %rdx
    movq $program, (%rsp)
    push $script
    push $command
    push $shell
    mov $59, %eax                   # execve: /bin/sh -c SCRIPT PROGRAM ARGUMENT...
    mov $shell, %edi
    mov %rsp, %rsi
    syscall

    mov $60, %eax                   # exit, for there is no shell
    mov $127, %edi
    syscall

self: .asciz "/proc/self/exe"
shell: .asciz "/bin/sh"
command: .asciz "-c"
script: .incbin "start.filled"
    .byte 0

.lcomm program, 4096
.section .note.GNU-stack
